import { Hono } from 'hono';
import { refusal } from './Accounts';

/** What the server says of itself, and the answers by which the application shows how it takes them. */
export function debugRoutes(): Hono {
  const settings = { APP: { VERSION: '1.0', VERSION_LABEL: 'lokalna', ENV_SETTINGS_NAME: 'local' } };
  return new Hono()
    .get('/configurations/info', (c) => c.json({ result: { settings } }))
    .get('/debug/test_response_ok', (c) => c.json({ result: 'OK' }))
    .get('/debug/test_response_fault', () => {
      throw refusal(500, 'Testowy błąd serwera');
    })
    .get('/debug/test_response_unauthorized', () => {
      throw refusal(401, 'Zaloguj się ponownie');
    })
    .get('/debug/test_response_service_break', () => {
      throw refusal(503, 'Trwa przerwa serwisowa');
    });
}

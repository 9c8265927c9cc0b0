import '#util/globals';
import './main';

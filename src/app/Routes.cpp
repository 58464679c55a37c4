/*
 * Defines the start-up hook with an empty body, so calling it changes nothing.
 */
#include "app/Routes.h"

void RegisterRoutes() {}

#pragma once
// The one place that knows every screen.

// Tells the shell how to open each screen that lies above it; called once at start.
void RegisterRoutes();

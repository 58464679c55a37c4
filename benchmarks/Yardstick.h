#pragma once

// How many times slower this machine is just now than the one that the bounds hold for; 1 where it
// is as fast or faster: no player needs more than the bounds say.
//
// The yardstick is a picture that the library for drawings draws alone, so that no change of the
// client moves it. It is drawn at each call: asked right after a measurement, it has met the same
// other programs.
double Slowness();           // of what one processor does
double SlownessOfDrawing();  // of a frame: one processor prepares it, and all of them draw

// For the reader of the figures: what the yardstick is.
void TellYardstick();

/*
 * Takes a measurement in a fresh process of the same program and brings the number back as text.
 * The parent starts its own executable through the shell and reads one number from its output; the
 * child signs in, measures, prints and ends. Both must agree on the order of the words.
 */
#include "benchmarks/NewClient.h"

#include <unistd.h>

#include <cmath>
#include <cstdlib>
#include <iostream>
#include <memory>

#include "benchmarks/SignIn.h"
#include "engine/Renderer.h"

namespace {

void DrawWithSdl() {
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  SDL_Window* window = SDL_CreateWindow("Touch", 0, 0, 1280, 720, 0);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  if (!renderer) throw std::runtime_error(SDL_GetError());
  Renderer::Use(NewTextureRenderer(renderer));
}

}  // namespace

double InNewClient(const std::string& figure, const std::string& what, bool onChip) {
  const std::string display = onChip ? "xvfb-run -a -s '-screen 0 1280x720x24' " : "";
  // The path needs this process's number, since /proc/self would mean whichever program the shell
  // runs.
  const std::string program = "/proc/" + std::to_string(getpid()) + "/exe client ";
  const std::string command =
      display + program + figure + " " + what + (onChip ? " chip" : "") + " 2>/dev/null";
  const std::unique_ptr<FILE, int (*)(FILE*)> output(popen(command.c_str(), "r"), pclose);
  double answer = 0;
  return output && std::fscanf(output.get(), "%lf", &answer) == 1 ? answer : NAN;
}

void ShowFigure(std::span<const std::string_view> words) {
  SignInToServer();
  if (words.size() > 2) DrawWithSdl();
  std::cout << (words[0] == "touch" ? FirstTouch(words[1]) : Memory(words[1])) << std::endl;
  std::_Exit(0);  // other threads still use what an orderly end would destroy
}

/*
 * Runs a TCP echo as asio coroutines on a single thread. Listen accepts a peer and awaits
 * ServePeer until that peer closes, and then accepts the next. An exception in either one leaves
 * the accept loop and reaches LogFailure, after which the context has no work left and the thread
 * ends.
 */
#include "dev/net/EchoServer.h"

#include <algorithm>
#include <array>
#include <asio.hpp>
#include <thread>

#include "engine/Log.h"
#include "engine/Numbers.h"

using asio::ip::tcp;
using engine::Decimal;
using engine::Log;

namespace {

// Longer input is answered in pieces: 300 bytes take at least two reads, each with its own answer.
constexpr std::size_t kLongestRead = 256;

std::string Ascii(std::string_view bytes) {
  std::string text(bytes);
  // Works by bytes, so a two-byte UTF-8 letter becomes two question marks. The cast matters where
  // char is signed.
  std::ranges::replace_if(
      text, [](char c) { return static_cast<unsigned char>(c) > 0x7F; }, '?');
  return text;
}

// Until the peer closes.
asio::awaitable<void> ServePeer(tcp::socket& peer, int counter) {
  std::array<char, kLongestRead> buffer{};
  for (;;) {
    std::error_code error;
    const auto size = co_await peer.async_read_some(
        asio::buffer(buffer), asio::redirect_error(asio::use_awaitable, error));
    // redirect_error stores the error instead of throwing it, so a normal close can end just this
    // peer.
    if (error == asio::error::eof) co_return;
    if (error) throw std::system_error(error);
    const std::string text = Ascii({buffer.data(), size});
    Log::Info(text + " " + Decimal(counter));
    const std::string answer = engine::Upper(text) + " counter:" + Decimal(counter);
    co_await asio::async_write(peer, asio::buffer(answer), asio::use_awaitable);
    Log::Info(answer);
  }
}

// Takes the address by value, because the coroutine runs on after the constructor's argument may
// be gone.
asio::awaitable<void> Listen(std::string address, int port) {
  const std::string place = "Started at host:" + address + ", port " + Decimal(port);
  Log::Info("Before " + place);
  // Must precede the cast below, which would turn 65537 into port 1.
  if (port != static_cast<std::uint16_t>(port)) throw std::invalid_argument("no such port");
  tcp::acceptor listener(
      co_await asio::this_coro::executor,
      tcp::endpoint(asio::ip::make_address(address), static_cast<std::uint16_t>(port)),
      /*reuse_address=*/true);
  Log::Info("Server " + place);
  for (int counter = 1;; ++counter) {
    tcp::socket peer = co_await listener.async_accept(asio::use_awaitable);
    co_await ServePeer(peer, counter);
    Log::Info("Client closed");
  }
}

void LogFailure(const std::exception_ptr& failure) try {
  if (failure) std::rethrow_exception(failure);
} catch (const std::exception& error) {
  Log::Error(std::string("Echo server: ") + error.what());
}

}  // namespace

struct EchoServer::Listening {
  asio::io_context context;
  std::jthread thread;  // ends before what it uses
};

EchoServer::EchoServer(const std::string& address, int port)
    : listening_(std::make_unique<Listening>()) {
  // Spawned before the thread starts, since run() returns at once when the context has no work.
  asio::co_spawn(listening_->context, Listen(address, port), LogFailure);
  listening_->thread = std::jthread([&context = listening_->context] { context.run(); });
}

// Without the stop, the jthread's join would wait on a pending accept or read.
EchoServer::~EchoServer() { listening_->context.stop(); }

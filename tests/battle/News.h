/*
 * Turns the updates packed into a fight's state into plain records that tests can search, each
 * stamped with the server time of its state.
 */
#pragma once
#include "localserver/Fight.h"

// What a state tells of, with its numbers.
struct News {
  double time;
  FightNews kind;
  List<std::int64_t> numbers;
};

inline List<News> Read(const PbState& state) {
  List<News> all;
  for (const PbUnitUpdate& update : state.aUnitUpdate) {
    News& news = all.emplace_back(News{state.serverTime, FightNews(update.type), {}});
    const Bytes& block = update.data[0];
    for (std::size_t at = 0; at < block.size(); at += 8) {
      std::uint64_t number = 0;
      // Each number is eight bytes, the highest first: a block ending in 1, 44 gives 1 * 256 + 44
      // = 300. The block's length must be a multiple of 8.
      for (int i = 0; i < 8; ++i) number = number << 8 | static_cast<unsigned char>(block[at + i]);
      news.numbers.push_back(static_cast<std::int64_t>(number));
    }
  }
  return all;
}

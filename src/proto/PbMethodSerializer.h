#pragma once
#include "proto/Message.h"

// Encodes and decodes the messages of the game server. Broken bytes throw.
class PbMethodSerializer {
 public:
  static Bytes Serialize(const Message& message);

  template <std::derived_from<Message> T>
  static T Deserialize(std::string_view bytes) {
    T message;
    message.Read(bytes.data(), bytes.data() + bytes.size());
    return message;
  }
  // As the class with that key; none when there is no such class.
  static Ptr<Message> Deserialize(int key, std::string_view bytes);

  // The place of a message among the names of all, whatever their case; -1 for another class.
  static int GetKeyImpl(const Type& type);
};

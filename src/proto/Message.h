#pragma once
#include <optional>

#include "engine/Describe.h"

// As engine/Use.h does, without the scenes: tools speak the protocol as well.
using namespace engine;

namespace codec {
class Output;
}

// What all messages of the game server have. A new one holds zeros, empty texts and lists, and none
// where another message or bytes may stand.
struct Message : Record {
  virtual const Type& Class() const = 0;
  // The codec's two halves.
  virtual char* Write(codec::Output& out, char* at) const = 0;
  virtual void Read(const char* at, const char* end) = 0;

  // The fields that this client does not know, as they came, or none.
  Bytes* GetExtensionObject(bool createIfMissing) {
    return createIfMissing || !extension.empty() ? &extension : nullptr;
  }

  Bytes extension;
};

// A script gets a message of whatever class as what it is.
inline void Visit(Archive& archive, Ptr<Message>& message) {
  if (!message) {
    archive.Present(false);
    return;
  }
  std::shared_ptr<void> target(message.Shared(), dynamic_cast<void*>(message.Get()));
  archive.Shared(message->Class(), target);
}

// Stands last in each message; MESSAGE in its source file lists the fields.
#define CODED                                                 \
  const Type& Class() const override { return StaticType(); } \
  char* Write(codec::Output& out, char* at) const override;   \
  void Read(const char* at, const char* end) override;        \
  DESCRIBED

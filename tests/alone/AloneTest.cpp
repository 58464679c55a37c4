// Templates and scripts that are downloaded may put any class anywhere.
#include "engine/Template.h"
#include "tests/support/ScreenTest.h"

namespace {

// Arguments that tell nothing.
class Nothing : public Archive {
 public:
  void Value(bool& value) override { value = false; }
  void Value(std::int32_t& value) override { value = 0; }
  void Value(std::int64_t& value) override { value = 0; }
  void Value(float& value) override { value = 0; }
  void Value(std::string& value) override { value.clear(); }
  // A list argument comes out empty, so no element is read.
  std::size_t List(std::size_t) override { return 0; }
  void Next() override {}
  void Record(void*, const Type&) override {}
  bool Present(bool) override { return false; }
  void Shared(const Type&, std::shared_ptr<void>& target) override { target = nullptr; }
  void Reference(const Type&, Object*& target) override { target = nullptr; }
  void Function(std::shared_ptr<Callable>& function) override { function = nullptr; }
};

class AloneTest : public ScreenTest {};

// Builds each component class that can be made from a bare template and calls its operations with
// empty arguments. Nothing is expected of the results: the test passes if the client gets to the
// end.
TEST_F(AloneTest, NoClassEndsTheClientWhereItsPartsAreMissing) {
  Log::SetOutput([](const LogEntry&) {});  // each part that is missing
  for (const Type* type : Type::All()) {
    if (!type->makeObject || !type->IsA(Component::StaticType())) continue;
    SCOPED_TRACE(type->name);
    const auto xml = Template::Parse("Alone", Format("<{0}/>", type->name));
    const Ref object = Instantiate(xml);
    const Ref component =
        object ? object->GetComponent(type->name) : nullptr;  // a second singleton
    // Walks up through the base classes too, so inherited operations also meet the missing parts
    // of the derived class.
    for (const Type* part = type; part; part = part->base)
      for (const Member& operation : part->members) {
        // Members without a call have nothing to run.
        if (!operation.call || !component) continue;
        Nothing arguments;
        World::Guard(object.Get(), operation.name,
                     [&] { operation.call(component.Get(), arguments, nullptr); });
        // Lets work that the call has put off run before the next call.
        Frame();
      }
    // A new scene, so that leftovers of one class don't mix with the next.
    EnterScene();
  }
}

}  // namespace

#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Shows how screens shorten an amount.
class Test2Scene : public Component {
 public:
  void OnStart() override;
  DESCRIBED_CLASS(Test2Scene, Component, input, textNum)

 private:
  void Show(std::string_view typed);

  Ref<InputField> input;
  Ref<Text> textNum;
};

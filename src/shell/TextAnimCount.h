#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// Shows a number; a change counts to the new one in visible steps.
class TextAnimCount : public Component {
 public:
  void OnHidden() override;
  // `seconds` 0: at once. Else the counting takes 1 to 2 seconds, less for small changes.
  void SetData(std::int32_t target, std::string_view suffix, float seconds);
  void SetData(std::int64_t target, float seconds);
  void SetDefault(std::string_view text);
  void StopAnim();  // at the target of the last counting

  DESCRIBED_CLASS(TextAnimCount, Component)

 private:
  void Show(std::int64_t value);
  Ref<Text> TextNum() const { return GetComponent<Text>(); }
  Routine Count(int steps);

  std::int64_t curValue = -1;  // nothing shown yet
  std::int64_t targetNum = 0;  // of the last counting
  std::int64_t step = 0;       // 0 unless it counts
  std::string addText;
  Routine counting_;
};

#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// At the ends of a row of tabs: each shows while there is more on its side, and leads there.
class RowArrows : public Component {
 public:
  void OnCreate() override;
  void Turn(int way);  // by as many tabs as are in sight; -1 or 1

  DESCRIBED_CLASS(RowArrows, Component, list, back, next, Turn)

 private:
  void Show();
  float Beyond() const;  // what is out of sight

  Ref<ScrollView> list;
  Ref<GameObject> back, next;
};

#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// The flag of a clan: a cloth with a sign.
class ClanFlag : public Component {
 public:
  void SetData(std::int32_t flag);  // as Utils::MergeClanFlagId makes it

  DESCRIBED_CLASS(ClanFlag, Component, m_ImgFlag, m_ImgIcon)

 private:
  Ref<Image> m_ImgFlag, m_ImgIcon;
};

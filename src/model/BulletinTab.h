#pragma once
#include "engine/Use.h"

namespace Kaivern::BulletInBoard {

// One card of the news board.
struct BulletinTabData : Record {
  std::int32_t m_ID = -1;
  std::string m_Tag;
  std::string m_Desc;
  std::string m_Time;
  std::string m_PathImage;
  std::string m_Url;
};

struct BulletinTab : Record {
  List<Ptr<BulletinTabData>> m_ListBulletinTabData;

  // The tabs in an answer of the news service; none in an empty one. Throws for a broken one.
  static List<Ptr<BulletinTab>> Parse(std::string_view answer);
};

}  // namespace Kaivern::BulletInBoard

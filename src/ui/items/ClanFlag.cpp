/*
 * Splits the flag number into cloth and sign and loads a picture for each; a part whose picture
 * isn't found is hidden.
 */
#include "ui/items/ClanFlag.h"

#include "base/DataUtils.h"

void ClanFlag::SetData(std::int32_t flag) {
  const auto numbers = DataUtils::GetClanFlagInfo(flag);
  const auto show = [](Image& image, std::string_view folder, int number) {
    image.SetSprite("_QVEX/Clan/Images/" + std::string(folder) + Decimal(number));
    image.SetActive(image.GetSprite() != nullptr);
    image.SetNativeSize();
  };
  show(*m_ImgFlag, "ClanFlag/", numbers[0]);
  show(*m_ImgIcon, "ClanIcon/", numbers[1]);
}

DESCRIBE_CLASS(ClanFlag)

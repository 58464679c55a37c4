#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"

struct ItemsModel;

// Which picture pieces of pets and monsters get.
enum class ShardPicture { OWN, HEAD };

// The picture of an item by its class; none for a class without one.
Ptr<Sprite> ItemPicture(const Ptr<Record>& item, ShardPicture shards = ShardPicture::HEAD);
Ptr<Sprite> ConsumablePicture(int itemKey);
Ptr<Sprite> RankPicture(int rank);                   // the ground of an item cell
Ptr<Sprite> FactionPicture(int faction);             // none, after a log line, when it is missing
void ShowFaction(Image& image, Faction faction);     // hidden for what has none
Ptr<Sprite> AvatarPicture(AvatarType type, int id);  // none for other types
void SetGrey(Image& image, bool isGrey);             // what cannot be used now
// A button that does nothing now, or only tells why. It loses its colours with all that lies on it.
void SetOff(const Component& button, bool isOff);
Ptr<Sprite> AvatarFramePicture(int id);

// Neither one thing nor of a kind: an empty place.
bool IsEmptyItem(const ItemsModel& item);
// How many the player holds of a consumable, a farm item or a piece, or of the currency.
std::int64_t HeldNumber(const Ptr<ItemsModel>& item);

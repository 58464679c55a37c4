#pragma once
#include "engine/Use.h"
#include "model/ItemsModel.h"

class GameItem;

// Fills an area with a cell for each item of a price: how many are held, and needed.
void ShowPrices(const List<Ptr<ItemsModel>>& price, GameObject& area, const Ref<GameItem>& cell);

/*
 * Fills the process-wide texts and tables, texts first, by running the database load on a game
 * object that lives only as long as the load.
 */
#include "tests/support/SampleGame.h"

#include "base/Languages.h"
#include "config/DbManager.h"
#include "engine/Translations.h"
#include "engine/World.h"
#include "model/Point.h"

void LoadTexts(Language language) {
  for (const auto& texts : Resources::LoadAllTexts("_QVEX/_Pack/Languages"))
    Translations::Add(TranslationSource::Parse(texts->Text()));
  Translations::SetLanguage(SetOf(language).name);
}

void LoadSampleGame(Language language) {
  Constants::DEFAULT_LANGUAGE = language;
  LoadTexts(language);
  DbManager::ClearInstance();
  const auto db = DbManager::GetInstance();
  auto* runner = GameObject::New("runner")->AddComponent<Component>();
  // The load advances with the world's steps, so the loop below steps it with no time passing
  // until the files are in; only then does LoadAllDb2 follow.
  db->LoadAllDBFile(runner, 0, 1, nullptr);
  while (!db->HasInitDbLoadFile()) World::Step(0);
  db->LoadAllDb2(0, 1, nullptr);
  DestroyNow(&runner->gameObject());
}

List<std::int64_t> PointToWalk() {
  Point point;
  point.SetCur(Point::MOVE_SPEED, 300);
  point.SetCur(Point::CHANGE_MOVE_SPEED, 100);
  return point.ToListLong();
}

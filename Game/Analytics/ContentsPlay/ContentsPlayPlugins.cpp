/*
 * Measures how long a game mode ran and reports it when the mode ends. The base constructor enters
 * the play in the registry, and OnAfterGameModeExit passes the elapsed time and the last type set
 * to the Log of the derived class, which sends the event and takes the entry out again. City
 * rating and city tour also share a start time through the session, since what they measure can
 * begin before the current mode does.
 */
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"

#include "Model/Events/SessionDataStore.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

// Both times are in UTC, so a change of the local time zone does not alter the difference.
Milliseconds TimeSince(DateTime start) {
    return Milliseconds(DateTime::UtcNow().Milliseconds() - start.Milliseconds());
}

}

GameModePlugIn_ContentsInfoLogBase::GameModePlugIn_ContentsInfoLogBase(ForceQuittedContentsInfoLogRegistry& registry,
                                                                       ContentsInfoLogType registered,
                                                                       const std::optional<Guid>& content)
    : _registry(registry), _registered(registered), _content(content) {
    // Registered on construction and not at the start of the mode, so a play that ends before its
    // start is on record too.
    Register();
}
void GameModePlugIn_ContentsInfoLogBase::Register(const std::string& argument) {
    _registry.Add(_registered, _content, argument);
}
// The time is taken before Log runs, so the work of reporting is not part of it.
void GameModePlugIn_ContentsInfoLogBase::OnAfterGameModeExit() { Log(TimeSince(_startTime), _type); }

GameModePlugIn_CreateBlueprintLog::GameModePlugIn_CreateBlueprintLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                                     const SegmentGuid& segment)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::CreateBlueprint, segment.GetValue()),
      _segment(segment) {}
void GameModePlugIn_CreateBlueprintLog::Log(Milliseconds playTime, ContentsCustomDetailType type) {
    ContentsInfoLogger::CreateBlueprint(_segment, playTime, type);
    Unregister();
}

GameModePlugIn_BuildAttractionLog::GameModePlugIn_BuildAttractionLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                                     const SegmentGuid& segment)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::BuildAttraction, segment.GetValue()),
      _segment(segment) {}
void GameModePlugIn_BuildAttractionLog::SetHelpBot() {
    _detail.HasHelpBot = true;
    // Registers once more with the whole detail so far. After a help bot and a skip, in either
    // order, the argument is "help_bot,quickly_complete".
    Register(_detail.ToString());
}
void GameModePlugIn_BuildAttractionLog::Skip() {
    _detail.IsSkipped = true;
    Register(_detail.ToString());
}
void GameModePlugIn_BuildAttractionLog::Log(Milliseconds playTime, ContentsCustomDetailType type) {
    // Uses the flags directly, while the registry got them as text.
    ContentsInfoLogger::BuildAttraction(_segment, playTime, _detail, type);
    Unregister();
}

GameModePlugIn_RenovateAttractionLog::GameModePlugIn_RenovateAttractionLog(
    ForceQuittedContentsInfoLogRegistry& registry, const SegmentGuid& segment)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::RenovateAttraction, segment.GetValue()),
      _segment(segment) {}
void GameModePlugIn_RenovateAttractionLog::Log(Milliseconds playTime, ContentsCustomDetailType type) {
    ContentsInfoLogger::RenovateAttraction(_segment, playTime, type);
    Unregister();
}

GameModePlugIn_VillageEditLog::GameModePlugIn_VillageEditLog(ForceQuittedContentsInfoLogRegistry& registry)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::EditVillage) {}
void GameModePlugIn_VillageEditLog::Log(Milliseconds playTime, ContentsCustomDetailType type) {
    ContentsInfoLogger::VillageEdit(playTime, type);
    Unregister();
}

GameModePlugIn_CityRatingLog::GameModePlugIn_CityRatingLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                           const CityRatingGroupGuid& group, SessionDataStore& session,
                                                           int profileIndex)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::CityRating, group.GetValue()),
      _group(group),
      _session(session),
      _profileIndex(profileIndex) {}
void GameModePlugIn_CityRatingLog::OnBeforeGameModeStart() {
    // The base sets _startTime, which the next line needs.
    GameModePlugIn_ContentsInfoLogBase::OnBeforeGameModeStart();
    // Only the first mode of a round finds this empty. The later ones leave it alone, so the time
    // runs from the start of the round.
    if (!_session.StartedCityRatingTime) _session.StartedCityRatingTime = _startTime;
}
void GameModePlugIn_CityRatingLog::Log(Milliseconds, ContentsCustomDetailType) {
    constexpr int profilesOfRound = 3;
    // Indexes 0 and 1 return here and 2 reports, then 3 and 4 return and 5 reports. The return
    // also skips Unregister, so the entry stays in the registry until the round is complete.
    if (_profileIndex % profilesOfRound != profilesOfRound - 1) return;
    // Reads the start of the round and clears it in one step, so the next round sets its own. If
    // the first mode began at 10:00:00 and the third ends at 10:02:30, 150000 milliseconds are
    // reported. Without a time in the session, the start of this mode is used.
    const DateTime start = std::exchange(_session.StartedCityRatingTime, {}).value_or(_startTime);
    ContentsInfoLogger::CityRating(_group, TimeSince(start), 1, ContentsCustomDetailType::Complete);
    Unregister();
}

GameModePlugIn_CityTourLog::GameModePlugIn_CityTourLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                       const CityTourEntryGuid& entry, SessionDataStore& session,
                                                       CityTourRun run)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::CityTour, entry.GetValue()),
      _entry(entry),
      _session(session),
      _run(run) {}
void GameModePlugIn_CityTourLog::OnBeforeGameModeStart() {
    GameModePlugIn_ContentsInfoLogBase::OnBeforeGameModeStart();
    // Must follow the base call, which would otherwise overwrite the session's time with the
    // present. When the session has none, the base's value stays.
    _startTime = _session.StartedCityTourTime.value_or(_startTime);
}
void GameModePlugIn_CityTourLog::Log(Milliseconds playTime, ContentsCustomDetailType) {
    // A repeated tour is reported with its time but a count of 0, so it does not add to the number
    // of plays.
    ContentsInfoLogger::CityTour(_entry, playTime, _run == CityTourRun::Again ? 0 : 1,
                                 ContentsCustomDetailType::Complete);
    // Cleared after the report, so that a later tour does not count from this one's start.
    _session.StartedCityTourTime.reset();
    Unregister();
}

GameModePlugIn_PlayMapEditLog::GameModePlugIn_PlayMapEditLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                             TransactionNotifier& notifier, const PlayMapGuid& map)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::CreateMultiPlayMap, map.GetValue()),
      _map(map),
      _saved(notifier.Subscribe(TransactionType::TemporarySavePlayMap,
                                [this](const Transaction&) { _type = ContentsCustomDetailType::Save; })) {
    // The starting assumption, which the subscription above turns into Save once a temporary save
    // of a play map is reported.
    _type = ContentsCustomDetailType::NotSave;
}
void GameModePlugIn_PlayMapEditLog::Log(Milliseconds playTime, ContentsCustomDetailType type) {
    // Without a save and without open edits nothing is sent. With open edits and no save the type
    // is still NotSave, unless somebody has set another. The entry is removed in both cases.
    if (type == ContentsCustomDetailType::Save || _edited) ContentsInfoLogger::CreateMultiPlayMap(_map, playTime, type);
    Unregister();
}

GameModePlugIn_MultiPlayLog::GameModePlugIn_MultiPlayLog(ForceQuittedContentsInfoLogRegistry& registry,
                                                         const PlayRoomGuid& room)
    : GameModePlugIn_ContentsInfoLogBase(registry, ContentsInfoLogType::MultiPlay, room.GetValue()), _room(room) {}
void GameModePlugIn_MultiPlayLog::Log(Milliseconds playTime, ContentsCustomDetailType) {
    // The type that was set is ignored, as a multiplayer session has just this one way to end
    // here.
    ContentsInfoLogger::MultiPlay(_room, playTime, ContentsCustomDetailType::Play);
    Unregister();
}

}

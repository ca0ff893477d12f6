/*
 * Gathers the records, tables and services that conditions are checked against, so that each check
 * can be a plain function of a state and a condition. AccountConditionChecker holds one such state
 * and passes it to the functions that AccountCounts finds for an event. The state only refers to
 * its parts and changes none of them itself.
 */
#pragma once

#include "Base/Time/Fwd.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Data {
class CreatorGradeTable;
class EventDataTable;
class EventMissionGroupTable;
class EventMissionMemberTable;
class PerkPipoDetailTable;
class PlayerHomeLevelTable;
class SpecialBuildingTable;
class VillageLayoutRepo;
}

namespace Nimb::Game {

class EventConditionChecker;
class LoginManagerBridge;

// All that conditions ask of the player's account.
struct AccountState : Object {
    AccountState(const RecordCollection& records, HappinessPointRecord& happiness, const SpecialBuildingTable& specials,
                 const QuestGroupTable& questGroups, const PlayerHomeLevelTable& homeLevels,
                 const PerkPipoDetailTable& pipoDetails, const BlockDetailTable& blocks,
                 const EventMissionMemberTable& eventMissions, const EventMissionGroupTable& eventMissionGroups,
                 const EventDataTable& events, const CreatorGradeTable& creatorGrades, const VillageLayout& layout,
                 Network::ArchivedAttractionRepo& archivedAttractions, const EventConditionChecker& eventConditions,
                 const IClock& clock, const LoginManagerBridge& login)
        : Records(records),
          Happiness(happiness),
          Specials(specials),
          QuestGroups(questGroups),
          HomeLevels(homeLevels),
          PipoDetails(pipoDetails),
          Blocks(blocks),
          EventMissions(eventMissions),
          EventMissionGroups(eventMissionGroups),
          Events(events),
          CreatorGrades(creatorGrades),
          Layout(layout),
          ArchivedAttractions(archivedAttractions),
          EventConditions(eventConditions),
          Clock(clock),
          Login(login) {}

    // These are all references, so nothing is copied: a check sees the records as they are at that
    // moment, and whatever is passed in must outlive the state.
    const RecordCollection& Records;
    // Not const, and a const AccountState does not make it so, as const does not reach through a
    // reference.
    HappinessPointRecord& Happiness;
    const SpecialBuildingTable& Specials;
    const QuestGroupTable& QuestGroups;
    const PlayerHomeLevelTable& HomeLevels;
    const PerkPipoDetailTable& PipoDetails;
    const BlockDetailTable& Blocks;
    const EventMissionMemberTable& EventMissions;
    const EventMissionGroupTable& EventMissionGroups;
    const EventDataTable& Events;
    const CreatorGradeTable& CreatorGrades;
    // Of the player's village.
    const VillageLayout& Layout;
    // Not const either: the constructor of AccountConditionChecker starts a query on it.
    Network::ArchivedAttractionRepo& ArchivedAttractions;
    const EventConditionChecker& EventConditions;
    // Tells whether a membership still runs at the moment of asking.
    const IClock& Clock;
    const LoginManagerBridge& Login;
};

// Counts that conditions compare with what they need, and questions that have a yes or a no.
namespace AccountCounts {

using CountOf = std::int64_t (*)(const AccountState& state, const PlayCondition& condition);
using IsTrue = bool (*)(const AccountState& state, const PlayCondition& condition);

// Null for an event that is none of them.
CountOf FindCount(PlayEventType type);
// FindCount turns to this last, for events that are neither in its table nor accumulated.
CountOf FindVillageCount(PlayEventType type);
// Asked before FindCount, so an event known to both is answered with a yes or no.
IsTrue FindQuestion(PlayEventType type);

}

}

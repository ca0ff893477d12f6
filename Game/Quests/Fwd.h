#pragma once

#include "Game/Rules/Fwd.h"

namespace Nimb::Network {

class ArchivedAttractionRepo;
struct IQuestApi;
struct IUserApi;

}

namespace Nimb::Model {

struct CompleteQuestCommand;

}

namespace Nimb::Data {

struct GeneralTableContainer;

}

// The line of quests, the conditions that quests and much else consist of, and the features that they unlock.
namespace Nimb::Game {

class ManagedFeatureUnlockService;
class QuestActivationFlow;
class QuestProgressModel;
class QuestSystem;
struct IQuestDetailPopupOpener;
struct IQuestGroupStartChecker;
struct IQuestPlayConditionChecker;
struct QuestEventBus;

}

/*
 * Names the types of the season pass and the daily missions ahead of their definitions, so that
 * headers can hold pointers and references to them cheaply. Code that calls their members or needs
 * their size must include the defining header.
 */
#pragma once

#include "Features/Shop/Fwd.h"

namespace Nimb::Data {
class DailyMissionTable;
class VeskPassPeriodTable;
class VeskPassRewardInfo;
class VeskPassRewardTable;
struct DailyMissionInfo;
struct DailyMissionSettings;
struct VeskPassPeriodInfo;
struct VeskPassSettings;
}
namespace Nimb::Network {
struct IDailyMissionApi;
struct IVeskPassApi;
}

// The pass of a season, and the missions of each day that fill it.
namespace Nimb::Game {

class ActivateVeskPassFlow;
class ActivateVeskPassService;
class DailyMissionPanelOpener;
class DailyMissionPanelServant;
class GainEffectTargetRegisterBehaviour;
class UIDailyMissionPanelPresenter;
class UnlockedVeskPassRewardProvider;
class VeskPassPanelServant;
class VeskPassPurchaseLoggingContext;
class VeskPassSeason;
struct VeskPassMaxLevelRewardItem;
struct VeskPassRewardItem;

}

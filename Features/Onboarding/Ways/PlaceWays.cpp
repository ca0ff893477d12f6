/*
 * Builds the list that ties kinds of play events to places a player can be taken to: tile editing,
 * the blueprint magazine, the player's own profile, the settings, the space port and the island.
 * Each Way pairs a test, IsOpen, with an action, GoAsync, and the To functions fill in both for a
 * group of kinds. Nothing opens while the list is built, because the tests and calls sit in
 * lambdas that run later. Most of these capture this, so the ways must not be used once the
 * provider is gone.
 */
#include "Features/Onboarding/Ways/PlaceWays.h"

#include "Engine/Tasks/Await.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Players.h"
#include "Game/Openers/Screens.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

using enum PlayEventType;

namespace {

bool IsAlwaysOpen(const PlayCondition&) { return true; }

}

std::vector<Way> PlaceWays::GetWays() {
    using enum Way::Guide;
    // Three kinds, FollowingUserCount among them, stand both in a space port entry and in the last
    // entry. The last one is open to everybody, so these kinds still have a way while HasSpacePort
    // is false.
    return {
        ToTiles({BuiltRoad, UpdateRoad, Event_ChangeRoad}, VillageEditType::RoadTile),
        ToTiles({BuiltTile, AddTile, Event_ChangeTile}, VillageEditType::SiteTile),
        ToMagazine({GreenEssence, BlueprintBuyCount, GreenEssenceCollecting, BlueprintBuyCollecting,
                    Event_BlueprintBuyCollecting, Home_RunningSegmentCountByBlueprintAttractionBuildingKey},
                   None),
        ToMagazineCategory(),
        ToMagazine({SendBlueprintLikeCount, EnterBlueprintSharing, PopularBlueprintBuyCount, NewBlueprintBuyCount,
                    BlueprintLikeCount, Event_SendBlueprintLikeCount, Event_BlueprintSharing_ClientCheckOnly},
                   Kind),
        ToOwnProfile({RegisterNickname, RegisterRepImage, Event_RegisterRepImage}, UserProfileTabType::Profile, Kind),
        ToOwnProfile({EnterMyProfileSharing, Event_MyProfileSharing_ClientCheckOnly}, UserProfileTabType::Share, None),
        // The button that starts it is on the screen there.
        {.Kinds = {EnterPipoControlMode, Event_PipoControlMode_ClientCheckOnly},
         .IsOpen = &IsAlwaysOpen,
         .GoAsync = [](const PlayCondition&) { return Task<>(); },
         .AtItsEnd = Kind,
         .IsAtHome = true},
        ToSettings(),
        ToSpacePort({CityRatingCompleteCount}, None),
        ToSpacePort({OwnedPipoCount, GetCityTourBoxCount, SendVillageLikeCount, FollowingUserCount, CityTourComplete,
                     CityRatingVoteCount, GetCityTourBox, GetCityTourPerkPipo, Event_CityRatingCompleteCount,
                     Event_CityTourComplete, Event_GetCityTourPerkPipo, Event_SendVillageLikeCount,
                     Event_GetCityTourBoxCount, Home_GetCityTourBoxCount},
                    Kind),
        // Those without a port see their neighbours from above.
        {{SendVillageLikeCount, FollowingUserCount, Event_SendVillageLikeCount},
         &IsAlwaysOpen,
         [this](const PlayCondition&) { return _island.EnterAsync(); }}};
}

Way PlaceWays::ToTiles(std::vector<PlayEventType> kinds, VillageEditType tiles) {
    // The lock is asked each time IsOpen runs, so a way built while the mode was locked opens as
    // soon as it is unlocked.
    return {.Kinds = std::move(kinds),
            .IsOpen = [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::VillageEditMode); },
            .GoAsync = [this, tiles](const PlayCondition&) { return _edit.StartAsync(tiles); },
            .IsAtHome = true};
}

Way PlaceWays::ToMagazine(std::vector<PlayEventType> kinds, Way::Guide guide) {
    // GoAsync dereferences _magazine without a test of its own, so it may run only after IsOpen
    // has returned true.
    return {std::move(kinds), [this](const PlayCondition&) { return static_cast<bool>(_magazine); },
            [this](const PlayCondition&) { return WaitForEnd(_magazine->OpenAsync()); }, guide};
}

Way PlaceWays::ToMagazineCategory() {
    Way way = ToMagazine({Event_BuyBlueprintMagazineCategoryKey, Home_BuyBlueprintMagazineCategoryKey,
                          Achievement_SendBlueprintLikeMagazineCategoryKey},
                         Way::Guide::Kind);
    // The target depends on the condition, so it is worked out when asked for: a Value1 of "abc"
    // gives "도면매거진.abc". Test and action stay those of ToMagazine.
    way.GuideTarget = [](const PlayCondition& condition) { return "도면매거진." + condition.Value1; };
    return way;
}

Way PlaceWays::ToOwnProfile(std::vector<PlayEventType> kinds, UserProfileTabType tab, Way::Guide guide) {
    // _user.Mid is read when the way is taken, not when the list is built, while the tab is fixed
    // here by copy.
    return {std::move(kinds), &IsAlwaysOpen,
            [this, tab](const PlayCondition&) { return WaitForEnd(_profile.OpenAsync(_user.Mid, true, true, tab)); },
            guide};
}

Way PlaceWays::ToSettings() {
    // As with the magazine, IsOpen guards the dereference of _settings in GoAsync.
    return {{AccountLinkingComplete},
            [this](const PlayCondition&) { return static_cast<bool>(_settings); },
            [this](const PlayCondition&) { return _settings->OpenAsync(SettingPopupTabType::Info); },
            Way::Guide::Kind};
}

Way PlaceWays::ToSpacePort(std::vector<PlayEventType> kinds, Way::Guide guide) {
    // HasSpacePort covers the null test that GoAsync leaves out.
    return {.Kinds = std::move(kinds),
            .IsOpen = [this](const PlayCondition&) { return HasSpacePort(); },
            .GoAsync = [this](const PlayCondition&) { return _spacePort->OpenAsync(); },
            .AtItsEnd = guide,
            .IsAtHome = true};
}

bool PlaceWays::HasSpacePort() const {
    const auto port = _segments.TryGetFirst(BuildingKeys::SpacePort);
    // The screen alone is not enough: the player must also own a space port building, and it must
    // be running. The order matters, as port is dereferenced only once it is known to exist.
    return _spacePort && port && port->IsRunning();
}

}

/*
 * Groups typed preferences under one account and lets them be listed and deleted together.
 * Constructing the class from a player's Mid builds the key prefix first; then the preferences are
 * made in order of declaration, and each passes its prefixed key to its Pref base and files an
 * Item in the owner's list. Callers reach a single value through its member, while the group
 * operations reach the same values through the callbacks in the list, without knowing their types.
 */
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "Base/Time/Preferences.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Preferences/Fwd.h"

namespace Nimb::Data {

// The single values that an account keeps on the device. Their keys begin with the player's id, so that several
// accounts can share a device. Making them reads and writes nothing.
class AccountPreferences {
    // Hides the type of a preference behind two callbacks, so that times, numbers, texts and flags
    // fit into one list.
    struct Item {
        std::string Key;
        std::function<std::string()> ToString;
        std::function<void()> Delete;
    };
    // Adds itself to the list of all.
    template <class Pref>
    struct Listed : Pref {
        // What follows the key goes on to the constructor of Pref. For a Mid whose text is "abc",
        // the key "InitialEnterTime" becomes "abc:InitialEnterTime".
        template <class... Arguments>
        Listed(AccountPreferences& owner, const char* key, Arguments... arguments)
            : Pref(owner._prefix + key, arguments...) {
            // Both callbacks hold the address of this member, so they work only as long as it
            // lives where it was made.
            owner._all.push_back(
                {owner._prefix + key, [this] { return Pref::ToString(); }, [this] { Pref::Delete(); }});
        }
        // A copy would carry no entry of its own in the list. As these members cannot be copied,
        // AccountPreferences can be neither copied nor moved, which keeps the addresses in the
        // callbacks valid.
        Listed(const Listed&) = delete;
        Listed& operator=(const Listed&) = delete;
    };

    // Both fields must stay above the preferences: members are initialised in order of
    // declaration, and the constructor of Listed already reads the prefix and appends to the list.
    std::string _prefix;
    std::vector<Item> _all;

public:
    explicit AccountPreferences(const Mid& mid) : _prefix(GetPrefix(mid)) {}

    // Static, so the prefix of an account can be had without making its preferences.
    static std::string GetPrefix(const Mid& mid) { return mid.Text() + ":"; }
    std::vector<std::string> Keys() const;
    // Each key with its value as text, which is "null" when there is none.
    std::vector<std::pair<std::string, std::string>> GetEnumerable() const;
    // Deletes the stored values but keeps the list, so the object stays usable and a later call
    // reaches the same keys.
    void DeleteValues();

    // clang-format off
    Listed<PrefUtcTime> InitialEnterTime{*this, "InitialEnterTime"};
    // The text, not the name of the member, decides where the value is stored. With another text,
    // a value kept earlier would no longer be found.
    Listed<PrefUtcTime> DayNightStartTime{*this, "DayNightStartTime"};
    Listed<PrefUtcTime> BusinessTripLastCheckTime{*this, "BusinessTripLastCheckTime"};
    Listed<PrefInt> LastResetCityRatingListDay{*this, "LastResetCityRatingListDay"};
    Listed<PrefInt> LastDisableCityRatingNewDot{*this, "LastDisableCityRatingNewDot"};
    Listed<PrefBool> IsReceivedCityRatingStamp{*this, "IsReceivedCityRatingStamp", false};
    Listed<PrefBool> IsProgressingCityRating{*this, "IsProgressingCityRating", false};
    Listed<PrefInt> LastResetCityTourListDay{*this, "LastResetCityTourListDay"};
    Listed<PrefString> LastAttendanceEventKey{*this, "LastAttendanceEventKey"};
    Listed<PrefLong> LastAttendanceEventStartTime{*this, "LastAttendanceEventStartTime"};
    Listed<PrefInt> LastActivateQuestKey{*this, "LastActivateQuestKey"};
    Listed<PrefBool> IsUpdatedFirstBuildingDirtyState{*this, "IsUpdatedFirstBuildingDirtyState", false};
    Listed<PrefInt> LastCheckedFollowUserCount{*this, "LastCheckedFollowUserCount"};
    Listed<PrefInt> LastCheckedFollowerUserCount{*this, "LastCheckedFollowerUserCount"};
    Listed<PrefInt> LastCheckedHappinessLevel{*this, "LastCheckedHappinessLevel"};
    Listed<PrefBool> HasSeenFirstEntryLongTake{*this, "HasSeenFirstEntryLongTake", false};
    Listed<PrefInt> LastGameDataViewedPerkPipoGacha{*this, "LastGameDataViewedPerkPipoGacha"};
    Listed<PrefUtcTime> LastCustomMagazineCategoryListUpdateTime{*this, "LastCustomMagazineCategoryListUpdateTime"};
    Listed<PrefBool> EnableCollectionBookBridgeBlockNewDot{*this, "EnableCollectionBookBridgeBlockNewDot", false};
    Listed<PrefBool> EnableCollectionBookBridgeEncyclopediaNewDot{*this, "EnableCollectionBookBridgeEncyclopediaNewDot", false};
    Listed<PrefBool> EnableCollectionBookBridgePipoNewDot{*this, "EnableCollectionBookBridgePipoNewDot", false};
    Listed<PrefBool> EnableCollectionBookBridgePostcardNewDot{*this, "EnableCollectionBookBridgePostcardNewDot", false};
    Listed<PrefBool> EnableCollectionButtonNewDot{*this, "EnableCollectionButtonNewDot", false};
    Listed<PrefBool> EnableCreatorPublishedManageButtonNewDot{*this, "EnableCreatorPublishedManageButtonNewDot", false};
    Listed<PrefInt> LastCheckedVeskMasterRewardIndex{*this, "LastCheckedVeskMasterRewardIndex"};
    Listed<PrefFloat> LastViewEarthRestoreProgress{*this, "LastViewEarthRestoreProgress"};
    Listed<PrefInt> LastSelectedMembershipBlockColorKey{*this, "LastSelectedMembershipBlockColorKey"};
    Listed<PrefInt> LastCheckedVeskPassKeyStartPopup{*this, "LastCheckedVeskPassKeyStartPopup"};
    Listed<PrefInt> LastCheckedVeskPassKeyNotMuchTimeLeftPopup{*this, "LastCheckedVeskPassKeyNotMuchTimeLeftPopup"};
    Listed<PrefString> LastCheckedBlueprintMagazineSeasonKey{*this, "LastCheckedBlueprintMagazineSeasonKey"};
    Listed<PrefInt> LastRequestedEventDate{*this, "LastRequestedEventDate"};
    Listed<PrefUtcTime> LastCheckSocialLogTime{*this, "LastCheckSocialLogTime"};
    Listed<PrefUtcTime> LastCheckGiftLogTime{*this, "LastCheckGiftLogTime"};
    Listed<PrefBool> IsAlwaysHighFrameRate{*this, "IsAlwaysHighFrameRate", false};
    Listed<PrefBool> IsSetPowerSavingMode{*this, "IsSetPowerSavingMode", false};
    Listed<PrefBool> IsSetUserControlReversed{*this, "IsSetUserControlReversed", false};
    // This flag and the next one are given true, where the other flags here are given false.
    Listed<PrefBool> IsSetControlModeCameraAutoRotation{*this, "IsSetControlModeCameraAutoRotation", true};
    Listed<PrefBool> AllowLocalPushNotification{*this, "AllowLocalPushNotification", true};
    Listed<PrefInt> LastLocalPushNotificationId{*this, "LastLocalPushNotificationId"};
    Listed<PrefInt> LastCheckAnnouncementPopupDate{*this, "LastCheckAnnouncementPopupDate"};
    Listed<PrefInt> LastSomeoneVillageOwnerMypoTalkDate{*this, "LastSomeoneVillageOwnerMypoTalkDate"};
    Listed<PrefString> LastConnectClientMid{*this, "LastConnectClientMid"};
    Listed<PrefString> LastConnectClientIp{*this, "LastConnectClientIp"};
    Listed<PrefInt> MyProfileShareSelectedProfileCardBackgroundKey{*this, "MyProfileShareSelectedProfileCardBackgroundKey"};
    Listed<PrefInt> MyProfileShareSelectedPoseIndex{*this, "MyProfileShareSelectedPoseIndex"};
    Listed<PrefInt> LastAchievementBoardPopupOpenDate{*this, "LastAchievementBoardPopupOpenDate"};
    // clang-format on
};

}

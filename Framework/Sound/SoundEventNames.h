/*
 * Gives names to the paths by which sounds and volume buses are found. The paths are plain text
 * that is looked up while the game runs, so a wrong one still compiles. SoundPlayer::PlayOneShot
 * then throws, while SoundPlayer::Create logs the failure and gives an instance that is not valid.
 * Several names share one path, so a new path for one of them leaves the others at the old sound.
 * The views point at literals, which last as long as the process, so they may be kept without a
 * copy.
 */
#pragma once

#include <string_view>

namespace Nimb::Framework {

// What the volume of a group of sounds is set by.
namespace SoundBusNames {

// The path serves twice: the engine finds the bus by it, and SoundPlayer stores volume and mute in
// the user's config under the same text. Another path here therefore also means another key in the
// stored settings.
inline constexpr std::string_view Music = "bus:/music";
inline constexpr std::string_view Se = "bus:/se";
// SoundPlayer::SetUserSoundConfig restores a volume for this bus but no mute, unlike for the other
// two.
inline constexpr std::string_view Reverb = "bus:/Reverb";

}

// The sounds that several features play.
namespace SoundEventNames {

inline constexpr std::string_view MusicWorldDay = "event:/music/world_day";
inline constexpr std::string_view MusicWorldNight = "event:/music/world_night";
inline constexpr std::string_view MusicWorld = "event:/music/world_base";
// One of the six names that SoundPlayOneShotBehaviourBase::GetEventName gives for a
// SoundEventType. Components keep the type and not the path, so another path here changes what all
// components of that type play.
inline constexpr std::string_view TapEnableButton = "event:/se/button_tap_general";
// Five names lead to this path: this one, TapNegative, CleanSiteDisable, CleanRestrictDisable and
// ShopProductionDisabledCollectButton. To give one case a sound of its own, change only its name.
inline constexpr std::string_view TapDisableButton = "event:/se/button_tap_general_negative";
// The same event as ButtonUnequip.
inline constexpr std::string_view UnequipCostume = "event:/se/button_unequip_general";
inline constexpr std::string_view OpenPopup = "event:/se/open_popup_general";
inline constexpr std::string_view MovePage = "event:/se/move_page_general";
// Shares its path with MovePage, so closing a popup and turning a page sound alike, while
// OpenPopup has its own event.
inline constexpr std::string_view ClosePopup = "event:/se/move_page_general";
inline constexpr std::string_view AlertNegative = "event:/se/alert_negative_general";
inline constexpr std::string_view TapNegative = "event:/se/button_tap_general_negative";
// The paths speak of coins where the names speak of GreenEssence, here and in
// OverGreenEssenceCapacity and CollectGreenEssence. Search for both words when looking for these
// sounds.
inline constexpr std::string_view NotEnoughGreenEssence = "event:/se/alert_not_enough_coin";
inline constexpr std::string_view OverGreenEssenceCapacity = "event:/se/alert_overcapacity_coin";
inline constexpr std::string_view OverInventoryCapacity = "event:/se/alert_overcapacity_inventory";
inline constexpr std::string_view ConstructStart = "event:/se/construction_started";
inline constexpr std::string_view Constructing = "event:/se/construction_proceeding";
inline constexpr std::string_view ConstructFinish = "event:/se/construction_finished";
inline constexpr std::string_view CollectGreenEssence = "event:/se/collect_coins_normal";
inline constexpr std::string_view BlockAssembleHardMagnet = "event:/se/assemble_blocks_hard";
inline constexpr std::string_view BlockAssembleSoftMagnet = "event:/se/assemble_blocks_soft";
inline constexpr std::string_view RegisterBlockFavorite = "event:/se/register_quickslot_block";
// The same event as RegisterBlockFavorite: adding and removing are not told apart by ear.
inline constexpr std::string_view UnRegisterBlockFavorite = "event:/se/register_quickslot_block";
inline constexpr std::string_view EditModeMove = "event:/se/editmode_move";
inline constexpr std::string_view BlockDragSoftMagnet = "event:/se/drag_soft_magnet";
inline constexpr std::string_view BlockDragHardMagnet = "event:/se/drag_hard_magnet";
inline constexpr std::string_view AutoPlayBlockPlaced = "event:/se/structure/build/auto_step_continuation";
inline constexpr std::string_view RemoveSelectedBlocks = "event:/se/structure/construction_road_remove";
inline constexpr std::string_view CleanSiteSelect = "event:/se/common/cleansite_select";
inline constexpr std::string_view CleanSiteConfirm = "event:/se/roaming_mode/villagerayout_clean_active";
inline constexpr std::string_view CleanSiteDisable = "event:/se/button_tap_general_negative";
inline constexpr std::string_view CleanRestrictDisable = "event:/se/button_tap_general_negative";
inline constexpr std::string_view CleanSiteComplete = "event:/se/common/cleansite_complete";
inline constexpr std::string_view RepresentativeImageComparePressdown = "event:/se/shooting_mode/compare_pressdown";
inline constexpr std::string_view RepresentativeImageComparePressup = "event:/se/shooting_mode/compare_pressup";
// Name and path have no word in common, so a search for one does not find the other.
inline constexpr std::string_view ExitAndVisitSegmentService = "event:/se/edit_block/pipoplacement_find_end";
inline constexpr std::string_view MinimapTexiSelect = "event:/se/control/control_taxi_select";
inline constexpr std::string_view MeetNewPipo = "event:/se/city_tour/citytour_pipo_new_notice";
inline constexpr std::string_view CashShopMonthlyDealsNotice = "event:/se/shop/cashshop_monthlydeals_buy";
inline constexpr std::string_view ShopProductionDisabledCollectButton = "event:/se/button_tap_general_negative";
inline constexpr std::string_view MileageShopQuantityUp = "event:/se/gacha_pipo/quantity_control_up";
inline constexpr std::string_view MileageShopQuantityDown = "event:/se/gacha_pipo/quantity_control_down";
inline constexpr std::string_view EarthRestoreCenterOpenWhenComplete =
    "event:/se/roaming_mode/earthrestorecenter_open_complete";
inline constexpr std::string_view VeskPassExpgain = "event:/se/roaming_mode/veskpass_expgain";
inline constexpr std::string_view VeskPassLevelup = "event:/se/roaming_mode/veskpass_levelup";
inline constexpr std::string_view BuildingshopMasteryDown = "event:/se/roaming_mode/buildingshop_place_masterydown";
inline constexpr std::string_view BuildingshopMasteryUp = "event:/se/roaming_mode/buildingshop_place_masteryup";
inline constexpr std::string_view BuildingshopRankDown = "event:/se/roaming_mode/buildingshop_place_rankdown";
inline constexpr std::string_view BuildingshopRankUp = "event:/se/roaming_mode/buildingshop_place_rankup";
inline constexpr std::string_view BuildableSpecialBuilding = "event:/se/gacha_pipo/pipo_gacha_buildingspecial_able";
inline constexpr std::string_view QuestStart = "event:/se/jingle/quest_started";
inline constexpr std::string_view VillageBorder = "event:/se/village_border";
// An event under music may be a one-shot or not. PlayOneShot goes by the IsOneShot of the event
// that it finds, not by the folder in the path, and refuses the others with a log line.
inline constexpr std::string_view CityRatingBgm = "event:/music/bgm_my_rating_is";
inline constexpr std::string_view TimeLapseRecordingBgm = "event:/music/bgm_time_lapse_writing";
inline constexpr std::string_view TimeLapseRecordCompleteBgm = "event:/music/bgm_time_lapse_writing_complete";
inline constexpr std::string_view TimeLapsePlayingBgm = "event:/music/bgm_time_lapse_playing";
// SlideSoundPlayer plays this each time a slider has moved further than its threshold.
inline constexpr std::string_view SettingSlidermove = "event:/se/roaming_mode/uisettingpopup_slidermove";
inline constexpr std::string_view ButtonUnequip = "event:/se/button_unequip_general";
inline constexpr std::string_view CityRatingStampTicker = "event:/se/roaming_mode/cityrating_visit_stamp";
inline constexpr std::string_view BluePrintNoticeAppear = "event:/se/blueprint/blueprint_notice_appear";
inline constexpr std::string_view ConstructionSkip = "event:/se/structure/build/build_construction_skip";
// The path is named after the block edit mode, so a change to that event in the bank is heard here
// too.
inline constexpr std::string_view EarthLandingBuildBgm = "event:/music/block_edit_mode_neutral";

}

}

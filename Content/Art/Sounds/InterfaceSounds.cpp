/*
 * Lists the sounds of buttons, alerts, popups and rewards as recipes: a name, a function that
 * makes the wave, and for many a volume. The functions join phrases, clicks, swishes and coins,
 * with an offset in seconds and often a gain for what is laid on top. Refusal, Success and
 * GreatSuccess serve more than one name, so a change to one of them is heard in several places.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

Wave Refusal() { return Phrase(&Mallet, {55, 52}, 0.11f); }
Wave Warning() { return Phrase(&Mallet, {64, 60, 60}, 0.13f); }
Wave Success() { return Phrase(&Chime, {72, 76, 79, 84}, 0.09f); }
Wave GreatSuccess() {
    Wave fanfare = Phrase(&Mallet, {65, 69, 72, 77, 72, 77}, 0.12f);
    // The sixth tone of the fanfare comes at 5 * 0.12 = 0.6 seconds and is 77 as well, so the
    // chime starts together with it and climbs on.
    return fanfare.Add(Phrase(&Chime, {77, 81, 84}, 0.04f), 0.6f, 0.7f);
}

std::vector<SoundRecipe> InterfaceSounds() {
    // Pairs are told apart by their pitch: quantity up is 76 and down 71, pressing is 69 and
    // letting go 74.
    return {
        {"tap", [] { return Click(67, 0.5f); }, 0.4f},
        {"button_tap_general", [] { return Click(72, 0.6f); }, 0.4f},
        {"button_tap_general_negative", [] { return Click(53, 0.5f).Add(Click(50, 0.4f), 0.08f); }, 0.4f},
        {"button_unequip_general", [] { return Click(65, 0.4f).Add(Click(60, 0.4f), 0.07f); }, 0.4f},
        {"open_popup_general", [] { return Phrase(&Mallet, {67, 72, 76}, 0.045f); }, 0.35f},
        {"move_page_general", [] { return Swish(0.22f, 2200).Add(Click(67, 0.2f), 0.1f); }, 0.35f},
        {"alert_negative_general", &Warning, 0.45f},
        {"alert_not_enough_coin", [] { return Refusal().Add(Coins(2), 0.2f, 0.5f); }, 0.45f},
        {"alert_overcapacity_coin", [] { return Refusal().Add(Coins(3), 0.2f, 0.4f); }, 0.45f},
        {"alert_overcapacity_inventory", [] { return Refusal().Add(Click(48, 0.8f), 0.24f); }, 0.45f},
        {"collect_coins_normal", [] { return Coins(6); }, 0.45f},
        {"register_quickslot_block", [] { return Phrase(&Chime, {76, 81}, 0.06f); }, 0.35f},
        {"shop/cashshop_monthlydeals_buy", [] { return Success().Add(Coins(8), 0.3f, 0.6f); }},
        {"gacha_pipo/quantity_control_up", [] { return Click(76, 0.4f); }, 0.35f},
        {"gacha_pipo/quantity_control_down", [] { return Click(71, 0.4f); }, 0.35f},
        {"gacha_pipo/pipo_gacha_buildingspecial_able", &Success},
        {"roaming_mode/uisettingpopup_slidermove", [] { return Click(79, 0.15f); }, 0.25f},
        {"roaming_mode/veskpass_expgain", [] { return Phrase(&Chime, {74, 77, 81}, 0.05f); }, 0.35f},
        {"roaming_mode/veskpass_levelup", &GreatSuccess},
        {"roaming_mode/cityrating_visit_stamp", [] { return Click(43, 1).Add(Swish(0.08f, 1500), 0.02f, 0.6f); }},
        {"blueprint/blueprint_notice_appear",
         [] { return Swish(0.3f, 2600).Add(Phrase(&Chime, {79, 84}, 0.08f), 0.15f); }, 0.4f},
        {"city_tour/citytour_pipo_new_notice", [] { return Phrase(&Mallet, {72, 79, 76, 84}, 0.08f); }, 0.45f},
        {"jingle/quest_started", [] { return Phrase(&Pluck, {65, 69, 72, 77}, 0.1f); }},
        {"jingle/level_up", &GreatSuccess},
        {"shooting_mode/compare_pressdown", [] { return Click(69, 0.3f); }, 0.35f},
        {"shooting_mode/compare_pressup", [] { return Click(74, 0.3f); }, 0.35f},
        {"shooting_mode/shutter",
         [] { return Click(80, 0.7f).Add(Swish(0.07f, 5000), 0.04f).Add(Click(74, 0.6f), 0.1f); }, 0.45f},
    };
}

const RegisterSounds interfaceSounds(&InterfaceSounds);

}

}

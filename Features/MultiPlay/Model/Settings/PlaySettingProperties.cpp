/*
 * Lays down what the settings of a map may be and what they are by default, as sliders with bounds
 * or selectors with options. The constructor fills one table for the whole map and one for
 * players, and Get picks the table by the key's target. The options for music come from the table
 * handed in.
 */
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"

#include "Base/Collections/Lists.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"

namespace Nimb::Game {

namespace {

using OptionTexts = PlaySettingSelector::OptionTexts;

auto Slider(int min, int max, int defaultValue) { return std::make_unique<PlaySettingSlider>(min, max, defaultValue); }
auto Percentage(int max = 400) { return Slider(10, max, 100); }

template <class Enum>
auto Choice(Enum defaultValue) {
    std::vector<std::string> options;
    for (const EnumEntry& entry : EnumEntries<Enum>()) options.emplace_back(entry.Name);
    // The value of the default doubles as its index, so the enum has to count from 0 without gaps,
    // in the order of its entries: FixedDay is 1 and the second option.
    return std::make_unique<PlaySettingSelector>(std::move(options), static_cast<int>(defaultValue),
                                                 OptionTexts::Named);
}
auto Choice(std::vector<std::string> options, OptionTexts texts) {
    return std::make_unique<PlaySettingSelector>(std::move(options), 0, texts);
}

}

std::string PlaySettingSelector::Default() const {
    // The options can be empty, as when there is no music to offer; then even the index 0 finds
    // nothing.
    if (const std::string* option = TryGet(Options, DefaultIndex)) return *option;
    throw IndexOutOfRangeException("There is nothing to choose from.");
}

std::string PlaySettingSelector::OptionText(int index) const {
    // Throws for an index outside the options. A negative one becomes a huge number in the cast
    // and fails likewise.
    const std::string& option = Options.at(static_cast<std::size_t>(index));
    return Texts == OptionTexts::Named ? "$client.PlaySettingOption." + option : option;
}

PlaySettingProperties::PlaySettingProperties(const PlayMapBgmTable& bgmTable) {
    {
        using enum GeneralSettingType;
        _generalSettings.Add(PlayerCount, Slider(2, 12, 12));
        // PlayMapSettings::TeamCount adds 1 to the index instead of reading the option, so these
        // have to count up from 1.
        _generalSettings.Add(TeamCount, Choice({"1", "2", "3", "4", "5", "6"}, OptionTexts::Plain));
        _generalSettings.Add(AutoAdjustCamera, Choice(ActiveType::Active));
        _generalSettings.Add(DayNightState, Choice(DayNightStateType::FixedDay));
        _generalSettings.Add(ProjectileAimDirection, Choice(ProjectileAimDirectionType::CameraDirection));
        _generalSettings.Add(EnableMinimap, Choice(ActiveType::Active));
        _generalSettings.Add(BgmSelect, Choice(bgmTable.GetPlayMapTexts(), OptionTexts::Keys));
    }
    using enum PlayerSettingType;
    for (const auto type : {MoveSpeed, MoveAcceleration, JumpHeight, Gravity, FallSpeed, ActionCooldown}) {
        _playerSettings.Add(type, Percentage());
    }
    _playerSettings.Add(RotateSpeed, Percentage(200));
    _playerSettings.Add(JumpCount, Slider(1, 10, 1));
    _playerSettings.Add(Action, Choice(PlayerActionType::MeleeAttack));
    _playerSettings.Add(ActionToTeammate, Choice(EnabledType::Enabled));
    _playerSettings.Add(Run, Choice(EnabledType::Disabled));
    _playerSettings.Add(Interaction, Choice(EnabledType::Enabled));
}

const IPlaySettingProperty& PlaySettingProperties::Get(const PlaySettingParsedKey& key) const {
    if (key.Target == SettingTarget::General) {
        return *_generalSettings.At(static_cast<GeneralSettingType>(key.SettingType));
    }
    // The team itself plays no part, so Team1 and Team8 share their defaults and limits.
    return *_playerSettings.At(static_cast<PlayerSettingType>(key.SettingType));
}

}

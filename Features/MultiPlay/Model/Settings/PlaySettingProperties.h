#pragma once

#include <memory>

#include "Engine/Core/Dictionary.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingKeys.h"

namespace Nimb::Data {
class PlayMapBgmTable;
}

namespace Nimb::Game {

// What a setting can be, and what it is until an author changes it.
struct IPlaySettingProperty {
    virtual ~IPlaySettingProperty() = default;
    // As it is stored.
    virtual std::string Default() const = 0;
    // The number of a slider, the index of an option.
    virtual int DefaultInt() const = 0;
};

struct PlaySettingSlider : IPlaySettingProperty {
    int Min, Max, DefaultValue;

    PlaySettingSlider(int min, int max, int defaultValue) : Min(min), Max(max), DefaultValue(defaultValue) {}
    std::string Default() const override { return std::to_string(DefaultValue); }
    int DefaultInt() const override { return DefaultValue; }
};

struct PlaySettingSelector : IPlaySettingProperty {
    // How players read an option: as it is, by a text named after it, or as it is a text's key itself.
    enum class OptionTexts { Plain, Named, Keys };

    std::vector<std::string> Options;
    int DefaultIndex;
    OptionTexts Texts;

    PlaySettingSelector(std::vector<std::string> options, int defaultIndex, OptionTexts texts)
        : Options(std::move(options)), DefaultIndex(defaultIndex), Texts(texts) {}
    // Throws an IndexOutOfRangeException without any options.
    std::string Default() const override;
    int DefaultInt() const override { return DefaultIndex; }
    // The text's key, or the text itself.
    std::string OptionText(int index) const;
};

class PlaySettingProperties {
public:
    // The music from which authors choose.
    explicit PlaySettingProperties(const PlayMapBgmTable& bgmTable);

    const IPlaySettingProperty& Get(const PlaySettingParsedKey& key) const;
    const Dictionary<GeneralSettingType, std::unique_ptr<IPlaySettingProperty>>& GeneralSettings() const {
        return _generalSettings;
    }
    const Dictionary<PlayerSettingType, std::unique_ptr<IPlaySettingProperty>>& PlayerSettings() const {
        return _playerSettings;
    }

private:
    Dictionary<GeneralSettingType, std::unique_ptr<IPlaySettingProperty>> _generalSettings;
    Dictionary<PlayerSettingType, std::unique_ptr<IPlaySettingProperty>> _playerSettings;
};

}

#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Interface/VertexEffects.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// How a card of the shop looks. Packages name theirs.
struct FullButtonPreset {
    std::string Name;
    Color TopColor = Color::White, BottomColor = Color::White;
    float Width = 0;
    Color TitleTextColor, DescTextColor;

    static void Describe(Record<FullButtonPreset>& record);
};

class FullButtonPresetApplier : public Component {
public:
    // The first one for a name that none of them has.
    void Apply(const std::string& presetName);
    static void Describe(ComponentRecord<FullButtonPresetApplier>& record);

private:
    void Apply(const FullButtonPreset& preset);

    std::vector<FullButtonPreset> _presets;
    Handle<GradientEffect> _gradientBG;
    Handle<UIText> _titleText, _descText;
};

}

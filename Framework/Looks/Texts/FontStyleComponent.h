#pragma once

#include <optional>
#include <string>

#include "Base/Types/PlayerTypes.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Texts/FontStyles.h"

namespace Nimb::Framework {

// Gives a text its font for the language of the program, or for that of what it says.
class FontStyleComponent : public Component {
public:
    // That of the program, to be set before the first screen.
    inline static NimbLanguage Language = NimbLanguage::Undefined;

    FontStyleDef* FontStyle() const { return _fontStyle.Get(); }
    void ApplyOnce(NimbLanguage language);

    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<FontStyleComponent>& record);

private:
    void Apply(NimbLanguage language);
    void Initialize();

    Handle<UIText> _text;
    Handle<FontStyleDef> _fontStyle;
    // Follows what the text says.
    bool _isRealTimeChangeFont = false;
    std::optional<std::string> _lastText;

    // How the text was set up. No line spacing yet means that nobody has looked.
    int _baseFontSize = 0;
    int _baseResizeTextMinSize = 0;
    int _baseResizeTextMaxSize = 0;
    float _baseLineSpacing = 0;
};

}

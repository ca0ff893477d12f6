/*
 * Connects a text to its FontStyleDef in one of two ways. Normally OnAwake applies the program's
 * language once, which may wait for a load and also scales the font size. In real-time mode
 * OnUpdate picks the language from the words instead and applies at once. Both go through
 * Initialize first, so scaling starts from the values the text was set up with.
 */
#include "Framework/Looks/Texts/FontStyleComponent.h"

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/Texts/FontStyleStringDef.h"

namespace Nimb::Framework {

void FontStyleComponent::OnAwake() {
    if (!_isRealTimeChangeFont) Apply(Language);
}

void FontStyleComponent::OnUpdate() {
    // _lastText holds nothing at first, so even an empty text is handled once.
    if (!_isRealTimeChangeFont || !_text || _lastText == _text->Text) return;
    _lastText = _text->Text;
    ApplyOnce(FontStyleStringDef::GetLanguageByString(*_lastText));
}

void FontStyleComponent::Initialize() {
    // Reading again after a style was applied would scale twice: a spacing of 1 would become 0.8,
    // then 0.64.
    if (_baseLineSpacing != 0) return;
    const TextStyle& style = _text->Style;
    _baseFontSize = static_cast<int>(style.FontSize);
    _baseResizeTextMinSize = style.BestFitMinSize;
    _baseResizeTextMaxSize = style.BestFitMaxSize;
    _baseLineSpacing = style.LineSpacing;
}

void FontStyleComponent::Apply(NimbLanguage language) {
    if (!_text || !_fontStyle) return;
    Initialize();
    _fontStyle->Apply(*_text, language, _baseFontSize, _baseResizeTextMinSize, _baseResizeTextMaxSize,
                      _baseLineSpacing);
}

void FontStyleComponent::ApplyOnce(NimbLanguage language) {
    if (!_text || !_fontStyle) return;
    Initialize();
    _fontStyle->ApplyOnce(*_text, language, _baseResizeTextMinSize, _baseResizeTextMaxSize, _baseLineSpacing);
}

void FontStyleComponent::Describe(ComponentRecord<FontStyleComponent>& record) {
    using Self = FontStyleComponent;
    record.Fields<&Self::_text, &Self::_fontStyle, &Self::_isRealTimeChangeFont>();
}

namespace {
const RegisterComponent<FontStyleComponent> registeredFontStyleComponent;
}

}

#pragma once

#include <optional>
#include <string>

#include "Engine/Interface/InputField.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// An input field whose placeholder goes as soon as the player may type.
class UIInputFieldBehaviour : public Component {
public:
    Graphic* PlaceHolder() const { return (_cachedPlaceHolder ? _cachedPlaceHolder : _inputField->Placeholder).Get(); }
    Engine::InputField& InputField() const { return *_inputField; }

    // Without blanks around it. In place of nothing it may be the placeholder's text, as long as that is shown.
    std::string GetInputText(bool placeHolderTextIfEmpty) const;
    std::optional<std::string> GetPlaceholderText() const;
    void SetPlaceholderText(const std::string& text);
    virtual void ClearInputText();

    void OnStart() override;
    void OnUpdate() override { Update_Internal(); }
    static void Describe(ComponentRecord<UIInputFieldBehaviour>& record);

protected:
    // Whether the player has begun or ended to type.
    virtual bool Update_Internal();
    virtual void HandleOnInputFocusChanged(bool) {}
    virtual void SetActivePlaceholder(bool isActive);

    Handle<Engine::InputField> _inputField;

private:
    void RefreshPlaceholder(std::string) { SetActivePlaceholder(GetInputText(false).empty()); }

    ValueEvent<bool> _onKeyboardActiveChanged;
    Handle<Graphic> _cachedPlaceHolder;
    bool _lastKeyboardActive = false;
};

}

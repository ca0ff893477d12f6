/*
 * Declares widgets that hide several images and texts behind one call. Their handles are private
 * recorded fields, so callers set values and never touch the parts, except for the button, which
 * hands out its engine button. Most setters write straight through the handles and need them to be
 * set.
 */
#pragma once

#include <functional>

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Widgets/Fwd.h"

// Images and texts that are set together.
namespace Nimb::Framework {

// An empty list is allowed and makes SetImage do nothing.
class UIElementSameImageGroup : public Component {
public:
    void SetImage(Sprite* sprite);
    static void Describe(ComponentRecord<UIElementSameImageGroup>& record);

private:
    std::vector<Handle<UIImage>> _images;
};

class UIElementSameTextGroup : public Component {
public:
    void SetText(const std::string& text);
    static void Describe(ComponentRecord<UIElementSameTextGroup>& record);

private:
    std::vector<Handle<UIText>> _texts;
};

class UIElementImageTextPair : public Component {
public:
    void Set(std::string_view text, Sprite* sprite);
    void SetText(std::string_view text);
    void SetTextColor(Color color) { _text->Color = color; }
    void SetSprite(Sprite* sprite) { _image->Sprite = sprite; }
    // Passed on as it is, so callers keep it within the range of the image.
    void SetImageFillAmount(float fillAmount) { _image->FillAmount = fillAmount; }
    // From the number that is shown. Throws a FormatException for another text.
    Tween DOTextNumber(int endValue, float duration);
    static void Describe(ComponentRecord<UIElementImageTextPair>& record);

private:
    Handle<UIImage> _image;
    Handle<UIText> _text;
};

class UIElementButton : public Component {
public:
    // Holds one callback; assigning another replaces it. It is read at the time of the click, so
    // it may be set before or after OnAwake, and an empty one is ignored.
    std::function<void()> OnClicked;

    Engine::Button& Button() const { return *_button; }
    void SetText(std::string_view text);
    void SetBGColor(Color color);

    void OnAwake() override;
    static void Describe(ComponentRecord<UIElementButton>& record);

private:
    void HandleOnClick();

    Handle<Engine::Button> _button;
    // Optional, unlike the button, which OnAwake uses without a check.
    Handle<UIImage> _bg;
    Handle<UIText> _text;
};

// What the player has of something beside what is needed.
class UIElementIconOwnNeedPresenter : public Component {
public:
    void SetIcon(Sprite* sprite) { _icon->Sprite = sprite; }
    void SetAmount(int own, int need);
    static void Describe(ComponentRecord<UIElementIconOwnNeedPresenter>& record);

private:
    Handle<UIImage> _icon;
    // Gets the amount along with whether it is enough, so the comparison is made only in
    // SetAmount.
    Handle<UIElementEnoughText> _ownAmountText;
    Handle<UIText> _needAmountText;
    // Optional. Its states are numbered 0 for too little and 1 for enough.
    Handle<SimpleFSMController> _fsmController;
};

}

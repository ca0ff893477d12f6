/*
 * Two tooltip views that take ready strings, while showing, fading and hiding come from
 * UITooltipBase. UICommonTooltip picks its look by the loader that is called; UICustomTooltip has
 * a title and a text and no looks. UITooltipOpener activates the view, lets an initializer call a
 * loader, and only then places it, because the place depends on the size.
 */
#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Tooltips/UITooltipBase.h"

namespace Nimb::Framework {

// Says something in one of several looks.
class UICommonTooltip : public UITooltipBase {
public:
    void LoadContents(const std::string& text);
    void LoadContents(const std::string& title, const std::string& text);
    // A tap on its button also hides it.
    void LoadContents(const std::string& title, const std::string& text, std::function<void()> callback);
    void LoadContents_WarningRed(const std::string& title, const std::string& text);
    void LoadContents_WarningWhite(const std::string& title, const std::string& text);

    void ForceRebuildLayoutImmediate() override;
    static void Describe(ComponentRecord<UICommonTooltip>& record);

private:
    enum class State { TextOnly, Normal, WithButton, WarningRed, WarningWhite };

    void SetState(State state);
    // Takes the look together with its strings but no callback, so the look with a button needs a
    // further step for that.
    void Internal_LoadContents(State state, const std::string& title, const std::string& text);

    Handle<SimpleFSMController> _fsmController;
    Handle<UIText> _title;
    Handle<UIText> _text;
    Handle<UIText> _textWithButton;
    Handle<Button> _button;
    // Holds the content. The tooltip itself when it is missing.
    Handle<RectTransform> _root;
};

class UICustomTooltip : public UITooltipBase {
public:
    void LoadContents(const std::string& title, const std::string& text);
    static void Describe(ComponentRecord<UICustomTooltip>& record);

private:
    Handle<UIText> _title;
    Handle<UIText> _text;
};

}

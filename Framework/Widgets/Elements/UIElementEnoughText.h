#pragma once

#include <functional>

#include "Engine/Interface/Theme.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// How a text tells whether the player has enough.
struct EnoughColors {
    Color EnoughColor = Theme::Current().Text;
    bool OverrideNotEnoughColor = false;
    Color NotEnoughColor = Color::Red;
    // Those of all widgets when it is null.
    Handle<UICommonSettings> _commonSettings;

    Color ColorOf(bool isEnough) const;
};

class UIElementEnoughText : public Component, public EnoughColors {
public:
    void Set(std::string_view text, bool isEnough);
    void Set(int count, bool isEnough) { Set(std::to_string(count), isEnough); }
    void SetEnoughColor(bool isEnough);
    void SetTextOnly(std::string_view text);
    // What was applied last.
    bool IsEnough = false;

    static void Describe(ComponentRecord<UIElementEnoughText>& record);

private:
    friend class ElementBuilder;
    Handle<UIText> _text;
};

// An amount that the player has or needs.
class UIElementAmount : public Component, public EnoughColors {
public:
    void LoadContents(int amount) { LoadContents(amount, 0); }
    void LoadContents(int ownedAmount, int needAmount);
    enum class OwnedCount { Shown, Hidden };
    // "1,200/3,000"
    void LoadContentsForNeedAmount(int ownedAmount, int needAmount, OwnedCount ownedCount = OwnedCount::Shown);
    void HideContents();

    // These two also change colours that are kept.
    void SetEnoughColor();
    void SetNotEnoughColor();
    void SetEnoughColor(bool isEnough);
    void ManipulateFormat(const std::function<std::string(const std::string&)>& formatAction);

    static void Describe(ComponentRecord<UIElementAmount>& record);

    Handle<UIText> Text;
    std::string Prefix;
    bool keepColor = false;

private:
    void ShowText(const std::string& countText, bool isEnough);
};

}

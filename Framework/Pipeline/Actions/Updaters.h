/*
 * Keeps texts, progress bars and image fills in step with time. A component is first initialized
 * with its widget and clock, then handed a span or a text function. That is merely stored;
 * OnUpdate turns it into what is shown, and a newer value replaces it.
 */
#pragma once

#include <functional>

#include "Base/Time/Clock.h"
#include "Base/Types/UtcFromTo.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Pipeline/Actions/Widgets.h"

// Components that follow the clock, frame by frame. Actions add them to the objects of their widgets.
namespace Nimb::Framework {

class UIElementUpdateText : public Component {
public:
    void Init(UIText& text, const IClock& clock);
    // The function is kept and called on later updates, so it has to own what it uses.
    void StartUpdate(std::function<std::string(UtcTime)> getText) { _getText = std::move(getText); }
    void OnUpdate() override;

private:
    Handle<UIText> _text;
    // Not owned: the clock has to outlive the component.
    const IClock* _clock = nullptr;
    std::function<std::string(UtcTime)> _getText;
};

class UIElementProgressUpdater : public Component {
public:
    void Initialize(IProgressBarWidget& bar, const IClock& clock);
    void SetValue(const UtcFromTo& span) { _span = span; }
    void OnUpdate() override;

private:
    Handle<IProgressBarWidget> _bar;
    const IClock* _clock = nullptr;
    std::optional<UtcFromTo> _span;
};

enum class FillInversion { None, Inverse };

class UIElementImageFillAmountUpdater : public Component {
public:
    void Initialize(Graphic& graphic, const IClock& clock);
    void SetValue(const UtcFromTo& span, FillInversion inversion);
    void OnUpdate() override;

private:
    Handle<Graphic> _graphic;
    const IClock* _clock = nullptr;
    std::optional<UtcFromTo> _span;
    FillInversion _inversion = FillInversion::None;
};

}

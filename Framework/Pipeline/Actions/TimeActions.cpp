/*
 * Drives widgets from end times, time spans and regenerating amounts. Some actions pass the time
 * to a widget that counts by itself. Others use an Updater: OnConnect adds a component to the
 * widget's object, Show gives it the value to follow, and OnDisconnect removes it. OnConnect
 * therefore has to come before Show.
 */
#include "Base/Interface/Graphics.h"
#include "Base/Records/RegenCurrencyState.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Engine/Core/Format.h"
#include "Engine/Objects/EventList.h"
#include "Framework/Pipeline/Actions/Action.h"
#include "Framework/Pipeline/Actions/Updaters.h"

// What goes on while time passes.
namespace Nimb::Framework {

namespace {

// A component that is there while the action is connected.
template <class T>
class Updater {
public:
    // The widget must also be a Component, or the cast throws; that is how an interface leads to
    // the object it sits on. While a component is there, a further call changes nothing and keeps
    // the first widget and clock. The initializer is passed in because the components name theirs
    // differently.
    template <class Widget>
    void Add(Widget& widget, void (T::*initialize)(Widget&, const IClock&), const IClock& clock) {
        if (_component) return;
        _component = dynamic_cast<Component&>(widget).Owner().template AddComponent<T>();
        ((*_component).*initialize)(widget, clock);
    }
    // Removed at once rather than at the end of the frame, so that an old component does not write
    // to the widget beside the one a reconnect adds. Clearing the handle lets Add make a new one.
    void Remove() {
        DestroyImmediate(_component.Get());
        _component = nullptr;
    }
    // Needs an Add before it: there is no check for a missing component.
    T* operator->() const { return &*_component; }

private:
    Handle<T> _component;
};

struct SetAnimatedProgressBarActionDef : WidgetDef<IProgressBarWidget, "AnimatedProgressBar"> {};
struct SetAnimatedProgressBarAction : Action<SetAnimatedProgressBarActionDef, UtcFromTo> {
    // Just stores the span. The bar changes when the component next updates.
    void Show(const UtcFromTo& span) const { _updater->SetValue(span); }
    void OnConnect() { _updater.Add(*Def.Target, &UIElementProgressUpdater::Initialize, Services->Clock); }
    void OnDisconnect() { _updater.Remove(); }

private:
    Updater<UIElementProgressUpdater> _updater;
};
const RegisterAction<SetAnimatedProgressBarAction> registeredSetAnimatedProgressBarAction;

struct SetImageFillAmountActionDef : WidgetDef<Graphic, "Target"> {
    bool Inverse = false;
    // The amount that fills it, such as 100 for percents.
    float Whole = 1;
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("Inverse", &SetImageFillAmountActionDef::Inverse);
        record.Field("Whole", &SetImageFillAmountActionDef::Whole);
    }
};
struct SetImageFillAmountAction : Action<SetImageFillAmountActionDef, float, UtcFromTo> {
    void Show(float amount) const {
        // With Whole at 100, an amount of 25 fills 0.25, or 0.75 when inverse. Whole must not be
        // zero, and the share is not clamped here. Spans make no use of Whole.
        const float share = amount / Def.Whole;
        SetFillAmount(Def.Target.Get(), Def.Inverse ? 1 - share : share);
    }
    void Show(const UtcFromTo& span) const {
        _updater->SetValue(span, Def.Inverse ? FillInversion::Inverse : FillInversion::None);
    }
    // Added for plain amounts too, where it stays idle as long as no span has come.
    void OnConnect() { _updater.Add(*Def.Target, &UIElementImageFillAmountUpdater::Initialize, Services->Clock); }
    void OnDisconnect() { _updater.Remove(); }

private:
    Updater<UIElementImageFillAmountUpdater> _updater;
};
const RegisterAction<SetImageFillAmountAction> registeredSetImageFillAmountAction;

struct SetTextWithRegenCurrencyActionDef : WidgetDef<UIText, "Text"> {
    // {0} is the amount at the current time and {1} the maximum, as in 3 / 5.
    std::string Format = "{0} / {1}";
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("Format", &SetTextWithRegenCurrencyActionDef::Format);
    }
};
struct SetTextWithRegenCurrencyAction : Action<SetTextWithRegenCurrencyActionDef, RegenCurrencyState> {
    void Show(const RegenCurrencyState& state) const {
        // Format and state are copied, since the function is called on later frames when the
        // reference is no longer valid. It calculates the amount anew each time, so the text grows
        // without a new value from the pipeline.
        _updater->StartUpdate(
            [format = Def.Format, state](UtcTime now) { return FormatText(format, state.Calculate(now), state.Max); });
    }
    void OnConnect() { _updater.Add(*Def.Target, &UIElementUpdateText::Init, Services->Clock); }
    void OnDisconnect() { _updater.Remove(); }

private:
    Updater<UIElementUpdateText> _updater;
};
const RegisterAction<SetTextWithRegenCurrencyAction> registeredSetTextWithRegenCurrencyAction;

struct SetTextWithTimerActionDef : WidgetDef<ITimerWidget, "Timer"> {};
struct SetTextWithTimerAction : Action<SetTextWithTimerActionDef, UtcTime> {
    // No callback, and no look at the clock: an end time that has passed goes to the widget as
    // well.
    void Show(UtcTime endTime) const { Def.Target->StartCountDown(endTime, nullptr); }
};
const RegisterAction<SetTextWithTimerAction> registeredSetTextWithTimerAction;

struct SetTimerActionDef : WidgetDef<ITimerWidget, "Timer"> {
    EventList EndCallback;
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("EndCallback", &SetTimerActionDef::EndCallback);
    }
};
struct SetTimerAction : Action<SetTimerActionDef, UtcTime> {
    void Show(UtcTime endTime) const {
        // An end time that is not ahead starts nothing and does not invoke EndCallback, so opening
        // a view after the end does not set it off.
        if (!endTime.IsFutureThan(ClockUtils::Now(Services->Clock))) return;
        Def.Target->StartCountDown(endTime, [callback = Def.EndCallback] { callback.Invoke(); });
    }
    // Stops the countdown so that EndCallback does not come for a view that is no longer
    // connected. The widget may be gone already.
    void OnDisconnect() const {
        if (Def.Target) Def.Target->Stop();
    }
};
const RegisterAction<SetTimerAction> registeredSetTimerAction;

struct SetTimerFillActionDef : WidgetDef<ITimerFillWidget, "TimerFill"> {};
struct SetTimerFillAction : Action<SetTimerFillActionDef, UtcFromTo> {
    void Show(const UtcFromTo& span) const { Def.Target->StartUpdate(span); }
    void OnDisconnect() const {
        if (Def.Target) Def.Target->Stop();
    }
};
const RegisterAction<SetTimerFillAction> registeredSetTimerFillAction;

struct SetTextWithTimeSpanActionDef : WidgetDef<ITimeSpanWidget, "Target"> {};
struct SetTextWithTimeSpanAction : Action<SetTextWithTimeSpanActionDef, Seconds> {
    // A fixed length of time, shown once; no clock is involved.
    void Show(Seconds span) const { Def.Target->SetText(span); }
};
const RegisterAction<SetTextWithTimeSpanAction> registeredSetTextWithTimeSpanAction;

struct SetTimePriceActionDef : WidgetDef<ITimePriceWidget, "TimePrice"> {
    TimePriceSourceType SourceType = TimePriceSourceType::Global;
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("SourceType", &SetTimePriceActionDef::SourceType);
    }
};
struct SetTimePriceAction : Action<SetTimePriceActionDef, UtcTime> {
    void Show(UtcTime completeTime) const { Def.Target->StartUpdate(completeTime); }
    // The source is set before the first Show, so that the price is worked out from the right one
    // from the start.
    void OnConnect() const { Def.Target->SetPriceSource(Def.SourceType); }
    void OnDisconnect() const {
        if (!Def.Target) return;
        Def.Target->Stop();
        // Back to the def's default, so that this choice does not linger on the widget for whoever
        // uses it next.
        Def.Target->SetPriceSource(TimePriceSourceType::Global);
    }
};
const RegisterAction<SetTimePriceAction> registeredSetTimePriceAction;

}

}

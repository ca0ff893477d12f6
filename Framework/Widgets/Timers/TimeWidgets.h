#pragma once

#include "Base/Time/Clock.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Interface/ValueEvent.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Tells every frame how much of a period is over.
class UIElementTimerFill : public Component, public ITimerFillWidget {
public:
    using ProgressChangedEvent = ValueEvent<float>;

    void StartUpdate(const UtcFromTo& fromTo) override;
    // The progress stays as it is.
    void Stop() override { _fromTo = {}; }
    void ChangeProgress(float progress);
    float Progress() const { return _progress; }
    ProgressChangedEvent& OnProgressChanged() { return _progressChangeEvent; }

    void OnAwake() override { _progressChangeEvent.Invoke(_progress); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIElementTimerFill>& record);

private:
    bool _inverse = false;
    // Filled along with it, if there is one.
    Handle<Graphic> _progressBar;
    ProgressChangedEvent _progressChangeEvent;
    IClock* _clock = nullptr;

    UtcFromTo _fromTo;
    float _progress = 0;
};

// Shows how long something takes.
class UIElementTimeSpan : public Component, public ITimeSpanWidget {
public:
    void SetText(TimeSpan duration) override;
    static void Describe(ComponentRecord<UIElementTimeSpan>& record);

private:
    Handle<UIText> _text;
    TimeSpanFormatStyle _formatStyle = TimeSpanFormatStyle::PreferNumber;
    TimeSpanFormatter* _formatter = nullptr;
};

}

#pragma once

#include <optional>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
struct IPopupExit;
}

namespace Nimb::Game {

enum class FirstEntrySkipResult { Skip, Continue };

// Asks new players whether they want to practise first.
class FirstEntrySkipFlow : public Object {
public:
    explicit FirstEntrySkipFlow(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    // Cancelled when the popup goes without an answer.
    Task<FirstEntrySkipResult> PromptAsync();

private:
    Framework::PopupOpener& _popupOpener;
};

class UIFirstEntrySkipPopupPresenter : public Component {
public:
    // Ends after the popup has gone.
    Task<FirstEntrySkipResult> WaitAsync() const { return _end.GetTask(); }
    void OnClickSkipButton() { Answer(FirstEntrySkipResult::Skip); }
    void OnClickContinueButton() { Answer(FirstEntrySkipResult::Continue); }

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIFirstEntrySkipPopupPresenter>& record);

private:
    // The first one counts.
    void Answer(FirstEntrySkipResult answer);

    Framework::IPopupExit* _popupExit = nullptr;
    std::optional<FirstEntrySkipResult> _answer;
    CompletionSource<FirstEntrySkipResult> _end;
};

}

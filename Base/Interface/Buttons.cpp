/*
 * Turns a button's next click into a task. A local listener completes the task and takes itself
 * off the button when the coroutine ends, be it by click or by cancellation.
 */
#include "Base/Interface/Buttons.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Base {

namespace {

// Listens to the next click for as long as it lives.
class NextClick : public Object {
public:
    explicit NextClick(Button& button) : _button(button) { button.OnClick.AddListener(*this, &NextClick::End); }
    ~NextClick() override {
        if (_button) _button->OnClick.RemoveListener(*this, &NextClick::End);
    }
    Task<> GetTask() const { return _clicked.GetTask(); }

private:
    // Only tries, since the listener stays on until the coroutine has ended and another click may
    // come before that.
    void End() { _clicked.TrySetResult(); }

    Handle<Button> _button;
    CompletionSource<> _clicked;
};

}

Task<> UntilClickAsync(Button& button) {
    const NextClick click(button);
    co_await click.GetTask();
}

Task<> UntilClickAsync(Button& button, CancellationToken token) {
    const NextClick click(button);
    co_await WaitUntil([clicked = click.GetTask()] { return clicked.IsCompleted(); }, std::move(token));
}

}

/*
 * Asks a question in a window and turns the first answer into the result of a task. The factory
 * loads the window's template and copies it under the root, then the prompt sets the title and
 * connects the window to a completion source. TakeAnswerAsync waits for that source and removes
 * the window. The helpers for numbers and booleans build on the text prompt.
 */
#include "Framework/System/DebugPrompt/DebugPrompt.h"

#include "Base/Scenes/Tasks.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/DebugPrompt/DebugPromptViews.h"

namespace Nimb::Framework {

namespace {

// Closes the window with the first answer.
template <class Answer>
Task<Answer> TakeAnswerAsync(Handle<Component> view, CompletionSource<Answer> answer) {
    // Raised when the window is destroyed, so that a closed window ends the wait with a
    // cancellation instead of leaving it open for good.
    const CancellationSource destroyed;
    RegisterRaiseCancelAndDisposeOnDestroy(destroyed, *view);
    // The copies of the completion source share one task. Whichever comes first, answer or
    // cancellation, settles it, and the try form lets the later one pass without effect.
    const Subscription cancel = destroyed.Token().Register([answer]() mutable { answer.TrySetCancelled(); });
    Answer taken = co_await answer.GetTask();
    // A field that is destroyed ends its edit first, which is no answer.
    co_await NextFrame();
    // The window went during that frame, so the text that was taken came from its end and is
    // dropped.
    if (!view) throw OperationCancelledException();
    Destroy(&view->Owner());
    co_return taken;
}

}

template <class View>
Task<View*> DebugPromptFactory::InstantiateAsync(std::string key) {
    const Handle<SceneObject> original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(key));
    // Belongs to the loaded template. The copy made from its owner is what gets shown, and the
    // same component is looked up there.
    const Handle<View> view = original->GetComponent<View>();
    co_return Templates::Instantiate(view->Owner(), _root.Get()).template GetComponent<View>();
}

Task<DebugPromptTextView*> DebugPromptFactory::InstantiatePromptTextAsync() {
    return InstantiateAsync<DebugPromptTextView>("PromptText");
}

Task<DebugPromptSelectionView*> DebugPromptFactory::InstantiatePromptSelectionAsync() {
    return InstantiateAsync<DebugPromptSelectionView>("PromptSelection");
}

Task<std::string> DebugPrompt::PromptStringAsync(std::string title) {
    DebugPromptTextView* view = co_await _promptFactory.InstantiatePromptTextAsync();
    view->SetTitle(title);
    CompletionSource<std::string> answer;
    view->InputText().OnEndEdit.AddListener([answer](const std::string& text) mutable { answer.TrySetResult(text); });
    co_return co_await TakeAnswerAsync<std::string>(*view, answer);
}

Task<int> DebugPrompt::PromptSelectionAsync(std::string title, std::vector<std::string> choices) {
    DebugPromptSelectionView* view = co_await _promptFactory.InstantiatePromptSelectionAsync();
    view->SetTitle(title);
    CompletionSource<int> answer;
    // Connected before the wait begins, so a choice made early is not lost.
    view->Init(std::move(choices), [answer](int index) mutable { answer.TrySetResult(index); });
    co_return co_await TakeAnswerAsync<int>(*view, answer);
}

Task<int> DebugPromptUtils::PromptIntAsync(IDebugPrompt& prompt, std::string title) {
    const std::string text = co_await prompt.PromptStringAsync(std::move(title));
    const std::optional<int> number = ParseInt(text);
    // Text such as "abc" ends the task with this exception, and PromptBoolAsync passes it on.
    if (!number) throw FormatException("\"" + text + "\" is no whole number.");
    co_return *number;
}

Task<bool> DebugPromptUtils::PromptBoolAsync(IDebugPrompt& prompt, std::string title) {
    // "0" gives false, "1" and "-1" give true.
    co_return co_await PromptIntAsync(prompt, std::move(title)) != 0;
}

}

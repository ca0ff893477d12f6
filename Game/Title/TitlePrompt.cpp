/*
 * Shows the title's questions as popups and waits for the answer. The shorter overloads add the
 * embedded button texts and pass on to the longer ones, which all open their popup through Open,
 * set its buttons and await it. Open either gives a usable popup or throws, so the calls after it
 * can be chained without checks.
 */
#include "Game/Title/TitlePrompt.h"

#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Screens/Messages/UIYesNoPopup.h"

namespace Nimb::Game {

// Embedded texts are looked up without the prefix of eight characters: "$client.ok" is sought as
// "ok". A key without it is used whole.
std::string TitlePrompt::operator[](const TextKey& key) const {
    constexpr std::string_view prefix = "$client.";
    const std::string& name = key.Text();
    return EmbeddedTextRepo::GetEmbedded(name.starts_with(prefix) ? name.substr(prefix.size()) : name);
}

UIYesNoPopup& TitlePrompt::Open(const std::string& title, const std::string& message) {
    if (!IsAlive()) throw OperationCancelledException();
    const SceneObject* original = AssetCatalog::Instance().Load<SceneObject>("UIYesNoPopup");
    // A missing asset and a stack that opens nothing both end as a null popup, so one test covers
    // the two. The message goes into the exception, which tells which question was not asked.
    SceneObject* popup = original ? _popupStack.Open(*original) : nullptr;
    if (!popup) throw InvalidOperationException("The title cannot ask: " + message);
    // The name of the game stays in sight.
    constexpr float nameHeight = 270;
    popup->GetRectTransform().SetOffsetMax({0, -nameHeight});
    return popup->GetComponent<UIYesNoPopup>()->SetTitleText(title).SetText(message);
}

Task<> TitlePrompt::PromptAsync(std::string title, std::string message) {
    return PromptAsync(std::move(title), std::move(message), EmbeddedTextRepo::Get(EmbeddedTermTextKeys::OK));
}

// A coroutine, unlike the yes-no forms, because the popup's answer is a bool and has to be dropped
// here.
Task<> TitlePrompt::PromptAsync(std::string title, std::string message, std::string ok) {
    co_await Open(title, message).ShowOnlyOneButton().SetYesButtonText(ok).WaitAsync();
}

Task<> TitlePrompt::PromptWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                                  std::string ok) {
    co_await Open(title, message).ShowOnlyOneButton().SetYesButtonText(ok).SetSubText(subDescription).WaitAsync();
}

Task<bool> TitlePrompt::PromptYesNoWithSubDescriptionAsync(std::string title, std::string message,
                                                           std::string subDescription, std::string yes,
                                                           std::string no) {
    return Open(title, message)
        .ShowTwoButton()
        .SetYesButtonText(yes)
        .SetNoButtonText(no)
        .SetSubText(subDescription)
        .WaitAsync();
}

Task<bool> TitlePrompt::PromptYesNoAsync(std::string title, std::string message) {
    return PromptYesNoAsync(std::move(title), std::move(message), EmbeddedTextRepo::Get(EmbeddedTermTextKeys::Yes),
                            EmbeddedTextRepo::Get(EmbeddedTermTextKeys::No));
}

Task<bool> TitlePrompt::PromptYesNoAsync(std::string title, std::string message, std::string yes, std::string no) {
    // The popup's own task is returned. As this is no coroutine, an exception from Open leaves the
    // call itself instead of being kept in a task.
    return Open(title, message).ShowTwoButton().SetYesButtonText(yes).SetNoButtonText(no).WaitAsync();
}

}

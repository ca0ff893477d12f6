/*
 * Opens common popups, fills in their texts and buttons and hands back a task that ends with the
 * player's answer. The public methods all come down to the private Open, which puts a template on
 * the popup stack and wraps its component in a builder. The Prompt methods take finished strings,
 * while the OpenOk and OpenYesNo ones take PopupText and so also accept text keys. The
 * registration at the end binds the class into the container.
 */
#include "Game/Popups/CommonPopupOpener.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

using Framework::CommonPopupBuilder;
using Framework::PopupText;

// The stack may give null, which is turned into an exception before the popup is dereferenced. The
// template has to carry a UICommonPopup, because the builder gets a reference to that component.
CommonPopupBuilder CommonPopupOpener::Open(const SceneObject& original, const PopupText& title) {
    SceneObject* popup = _popupStack.Open(original);
    if (!popup) throw InvalidOperationException("The popup could not be opened.");
    return CommonPopupBuilder(_textRepo, *popup->GetComponent<Framework::UICommonPopup>(), title);
}

CommonPopupBuilder CommonPopupOpener::Open(const PopupText& title) {
    return Open(*Framework::PopupAssetCatalog::Default().CommonPopupTemplate, title);
}

CommonPopupBuilder CommonPopupOpener::OpenLarge(const PopupText& title) {
    return Open(*Framework::PopupAssetCatalog::Default().CommonLargePopupTemplate, title);
}

Task<> CommonPopupOpener::PromptAsync(std::string title, std::string message) {
    return PromptAsync(std::move(title), std::move(message), _textRepo[TermTextKeys::OK]);
}

// This is no coroutine: the popup is open and filled by the time the task is returned, and a
// failure to open throws straight at the caller.
Task<> CommonPopupOpener::PromptAsync(std::string title, std::string message, std::string ok) {
    return Open(title).ShowDescription(message).ShowCloseButton(ok).WaitAsync();
}

Task<> CommonPopupOpener::PromptWithSubDescriptionAsync(std::string title, std::string message,
                                                        std::string subDescription, std::string ok) {
    return Open(title).ShowDescription(message).ShowSubDescription(subDescription).ShowCloseButton(ok).WaitAsync();
}

Task<bool> CommonPopupOpener::PromptYesNoWithSubDescriptionAsync(std::string title, std::string message,
                                                                 std::string subDescription, std::string yes,
                                                                 std::string no) {
    // Kept as a local, the builder stays in the coroutine's frame until the answer is in. The
    // result of the next line can be dropped because the Show calls act on the popup itself.
    const CommonPopupBuilder builder = Open(title);
    builder.ShowDescription(message).ShowSubDescription(subDescription);
    co_return co_await builder.ShowActionButtonWithClose(yes, no).WaitAsync();
}

Task<bool> CommonPopupOpener::PromptYesNoAsync(std::string title, std::string message) {
    return PromptYesNoAsync(std::move(title), std::move(message), _textRepo[TermTextKeys::Yes],
                            _textRepo[TermTextKeys::No]);
}

Task<bool> CommonPopupOpener::PromptYesNoAsync(std::string title, std::string message, std::string yes,
                                               std::string no) {
    const CommonPopupBuilder builder = Open(title);
    co_return co_await builder.ShowDescription(message).ShowActionButtonWithClose(yes, no).WaitAsync();
}

Task<> CommonPopupOpener::OpenOkPopupAsync(PopupText title, PopupText text) {
    return Open(title).ShowDescription(text).ShowCloseButton(TermTextKeys::OK).WaitAsync();
}

Task<bool> CommonPopupOpener::OpenYesNoPopupAsync(PopupText title, PopupText message) {
    return OpenYesNoPopupAsync(std::move(title), std::move(message), TermTextKeys::OK);
}

Task<bool> CommonPopupOpener::OpenYesNoPopupAsync(PopupText title, PopupText message, PopupText yes) {
    const CommonPopupBuilder builder = Open(title);
    co_return co_await builder.ShowDescription(message)
        .ShowActionButtonWithClose(yes, TermTextKeys::Cancel)
        .WaitAsync();
}

// A key alone goes through the shorter overloads and ends up with an empty title, OK and Cancel.
// On no, the task ends without a call. The callback must not be empty, since calling an empty
// std::function throws.
Task<> CommonPopupOpener::OpenYesNoPopupAsync(const TextKey& text, std::function<void()> onYes) {
    const Task<bool> answer = OpenYesNoPopupAsync(text);
    if (co_await answer) onYes();
}

// Has a single action button and no close button, so false is left for a popup that is closed in
// another way.
Task<bool> CommonPopupOpener::OpenTourEndPopupAsync() {
    const CommonPopupBuilder builder = Open("");
    builder.ShowDescription(TourTextKeys::TourEndPopupDesc);
    co_return co_await builder.ShowActionButton(TourTextKeys::TourEndPopupButton).WaitAsync();
}

namespace {

// Nothing refers to this object by name; its constructor does the registering during static
// initialization, so this source has to be linked into the program. The container must be able to
// supply the PopupStack and the TextRepo that the constructor asks for.
const Framework::RegisterMainScenePart registeredPopups("Popups", [](Container& container) {
    container.BindInterfacesAndSelfSingle<CommonPopupOpener>();
});

}

}

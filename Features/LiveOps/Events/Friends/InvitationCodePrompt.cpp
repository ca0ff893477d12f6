/*
 * Opens an input popup and keeps it open until the server accepts a friend's code or the player
 * leaves. Each round awaits one input, checks it locally with FindFault, and only then asks the
 * server. A fault from either side shows as an error text in the same popup, and the loop waits
 * for the next input.
 */
#include "Features/LiveOps/Events/Friends/InvitationCodePrompt.h"

#include <algorithm>

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Text.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

Task<> InvitationCodePrompt::PromptAsync() {
    const auto& texts = _services.Texts;
    const Handle<Framework::UIInputPopup> popup =
        _services.Popups.Open({.DefaultInput = "", .OverrideByteTextMessage = texts[EventTextKeys::EnterCodePopupDesc]},
                              EventTextKeys::EnterCodePopupTitle);
    popup->SetPlaceholderText(texts[EventTextKeys::EnterCodePopupGuideText]);
    while (popup) {
        const std::optional<std::string> code = co_await popup->Task();
        // No value and an empty input both end the prompt without a message, so FindFault never
        // sees an empty code.
        if (!code || code->empty()) co_return;
        std::optional<TextKey> fault = FindFault(*code);
        if (!fault) {
            const auto [answer, commits] = co_await CommitAsync(
                _services.Transactor, _services.Api.EnterFriendInviteEventByCodeAsync(ToUpper(*code)));
            if (answer.TryGetError()) fault = EventTextKeys::AlertInvalidCode;
        }
        // The popup may have closed while the server was asked, so the handle is tested again
        // before use.
        if (popup) fault ? popup->ReloadTextAlertError(*fault) : popup->Exit();
        if (!fault) co_return;
    }
}

std::optional<TextKey> InvitationCodePrompt::FindFault(const std::string& code) const {
    constexpr std::size_t longest = 20;
    const auto isLatin = [](char letter) {
        return ('a' <= letter && letter <= 'z') || ('A' <= letter && letter <= 'Z') || ('0' <= letter && letter <= '9');
    };
    if (std::ranges::none_of(code, isLatin)) return EventTextKeys::AlertEngLetterAndNumberOnly;
    if (code == _services.User.Mid.Text()) return EventTextKeys::AlertNotMyCode;
    // 20 bytes still pass, 21 do not.
    if (code.size() > longest) return EventTextKeys::AlertInvalidCode;
    return std::nullopt;
}

}

/*
 * Takes the chat lines of a perk Pipo from its table and shows one per call, restarting the
 * balloon's tweens each time. LoadContents comes first and picks a random start, from which
 * ShowNextChat walks on.
 */
#include "Game/Previews/Pipos/UIPipoChatBalloonPresenter.h"

#include "Base/Scenes/Tweens.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Random.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoChatBalloonPresenter> registeredUIPipoChatBalloonPresenter;
}

void UIPipoChatBalloonPresenter::LoadContents(PerkKey perkKey) {
    _chats.clear();
    for (const auto& chat : (*_perkPipoRichTable)[perkKey].Detail.Characteristic.Chat) _chats.push_back(chat.Talk);
    _chatIndex = static_cast<std::size_t>(Random::Range(0, static_cast<int>(_chats.size())));
}

void UIPipoChatBalloonPresenter::ShowNextChat() {
    _chatText->Text = GetChat();
    std::vector<TweenAnimation*> tweens;
    // Unset handles are passed over, so that Restart gets no null.
    for (const auto& tween : _tweens) {
        if (tween) tweens.push_back(tween.Get());
    }
    Restart(tweens);
}

std::string UIPipoChatBalloonPresenter::GetChat() {
    // Without this, the modulo below would divide by zero.
    if (_chats.empty()) return {};
    return (*_textRepo)[_chats[_chatIndex++ % _chats.size()]];
}

void UIPipoChatBalloonPresenter::Describe(ComponentRecord<UIPipoChatBalloonPresenter>& record) {
    using Self = UIPipoChatBalloonPresenter;
    record.Fields<&Self::_chatText>();
    record.Field<&Self::_tweens>().With(LeftOut{});
    record.Injects<&Self::_perkPipoRichTable, &Self::_textRepo>();
}

}

/*
 * Plays a dialogue that the room sends to this player and answers with the choices he made. The
 * subscription picks out the messages addressed to him and starts PlayDialogueAsync without
 * waiting for it. That task gathers the tokens the dialogue exports and sends them back together
 * with the story's id once the dialogue has ended.
 */
#include "Features/MultiPlay/Screens/Talk/MultiPlayDialoguePlayer.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Player/DialoguePlayer.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {
const RegisterModePart<MultiPlayDialoguePlayer> registeredMultiPlayDialoguePlayer(GameModeKeys::MultiPlay);
}

void MultiPlayDialoguePlayer::OnStart() {
    _messages = _room->Subscribe<InkDialogueMessage>([this](const InkDialogueMessage& dialogue, const Mid&) {
        if (dialogue.Target == _room->OwnMid().Text()) PlayDialogueAsync(dialogue);
    });
}

// The dialogue is taken by value, because the task goes on after the subscriber has returned and a
// reference to the message might no longer hold.
Task<> MultiPlayDialoguePlayer::PlayDialogueAsync(InkDialogueMessage dialogue) const {
    const auto response = std::make_shared<InkDialogueResponseMessage>();
    response->StoryId = dialogue.StoryId;
    const auto context = std::make_shared<DialogueContext>();
    std::ranges::transform(dialogue.Texts, std::back_inserter(context->ExplicitTexts), &RichTextHelper::AsWritten);
    // Has to live as long as the dialogue plays; each token is added in the order it comes.
    const Subscription choices =
        context->OnExportToken.Subscribe([response](int token) { response->Choices.push_back(token); });
    const NamedCharacters characters{{"System", CharacterFactoryUtils::System()}};
    try {
        co_await IfAlive(*this, _dialoguePlayer->PlayRawStringAsync(dialogue.Value, {{}, context, characters}));
    } catch (const std::exception&) {
        // Once this component is gone the error goes on and no answer is sent. Otherwise it is
        // logged, and the task goes on to answer.
        if (!IsAlive()) throw;
        // The rule waits for his answer.
        Log::Exception(std::current_exception(), this);
    }
    // Also reached after a logged error, with the choices made until then, perhaps none.
    _room->SendNetworkMessage(response);
}

void MultiPlayDialoguePlayer::Describe(ComponentRecord<MultiPlayDialoguePlayer>& record) {
    using Self = MultiPlayDialoguePlayer;
    record.Injects<&Self::_room, &Self::_dialoguePlayer>();
}

}

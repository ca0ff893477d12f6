/*
 * Tells one player a story and turns his answers into switches. OpenDialogueExecutor puts a new
 * DialogueBuilder into the context and waits for the actions within, which write to it through
 * Story and so need to run inside it. AskAsync then masks the texts, sends the script and waits
 * for the answer or for the player's departure. Since time passes at each wait, the rule and the
 * player are looked for again after it.
 */
#include "Data/Texts/Localization.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Messages/WordMask.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Rules/Actions/DialogueBuilder.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// Stories that one player is told. The actions within write it, and his answers turn his switches on and off.
namespace Nimb::Game::DialogueActions {

namespace {

constexpr ContextObjectId storyId{ContextType::Story, ContextSubType::Story};

DialogueBuilder& Story(const PlayRuleRun& run) { return *run.Context().Get<std::shared_ptr<DialogueBuilder>>(storyId); }

const std::string& Text(const PlayRuleRun& run, const ConstTextToken& text) {
    return run.GetConstant<PlayConstantText>(text).Text;
}

Task<std::vector<std::string>> MaskAllAsync(std::vector<std::string> texts) {
    const std::string language(GetISOCode(LanguageProvider::Get(), Hyphen::With));
    std::vector<Task<std::string>> masked;
    // All are begun before any is waited for. The script names texts by their index, so the
    // results have to keep this order.
    for (const std::string& text : texts) masked.push_back(WordMask::MaskOnceAsync(language, text));
    return WhenAll(std::move(masked));
}

using Choices = std::vector<std::int32_t>;

// 1 for each choice of which he took the first. Whoever has left answers no more, and the rule goes on for the others.
Task<Choices> AskAsync(PlayRuleRun run, Mid player, std::string script, std::vector<std::string> texts) {
    // Texts that could not be masked are not sent. The empty answer leaves all switches as they
    // are.
    try {
        texts = co_await MaskAllAsync(std::move(texts));
    } catch (const Exception&) {
        // The filter is silent, and the rule goes on as well.
        co_return Choices();
    }
    // Has to come before the subscriptions: if the player left while the texts were masked, his
    // departure is over, and the wait below would have no end.
    if (run.IsRuleGone() || !run.Room().FindMultiPlayPipoController(player)) co_return Choices();
    const Guid story = Guid::New();
    // Both lambdas below refer to this object. The subscriptions are declared after it, and so are
    // gone before it is.
    CompletionSource<Choices> answer;
    Subscriptions waiting;
    // Subscribed before the message goes out, so that a quick answer is not missed.
    waiting += run.Room().Subscribe<InkDialogueResponseMessage>(
        [&](const InkDialogueResponseMessage& message, const Mid& caster) {
            // The new id keeps out answers to earlier stories, and the caster those of other
            // players.
            if (message.StoryId == story && caster == player) answer.TrySetResult(message.Choices);
        });
    waiting += run.Scope().Services.EventBus.OnDisconnectPlayer.Subscribe([&](const Mid& mid, Departure) {
        if (mid == player) answer.TrySetResult(Choices());
    });
    auto message = std::make_shared<InkDialogueMessage>();
    message->StoryId = story;
    message->Target = player.Text();
    message->Value = std::move(script);
    message->Texts = std::move(texts);
    run.Scope().Services.Tell(std::move(message));
    co_return co_await answer.GetTask();
}

Task<> OpenDialogueExecutor(PlayRuleRun run, const PlayerInContextToken& token) {
    const auto story = std::make_shared<DialogueBuilder>();
    co_await run.InvokeAllAsync(storyId, story);
    std::string script = story->Finish();
    // Nothing was written by the actions within, so there is nothing to send or to wait for.
    if (script.empty()) co_return;
    const Mid player = run.IterateTargetMid(token).front();
    const Choices choices = co_await AskAsync(run, player, std::move(script), story->Texts);
    // The rule may have gone while the player was reading, and must then set nothing.
    if (run.IsRuleGone()) co_return;
    // The player's message may hold fewer or more answers than there are switches, so the smaller
    // number counts. With three switches and the answers 1 and 2, the first goes on, the second
    // off, and the third stays as it was.
    for (std::size_t i = 0; i < std::min(choices.size(), story->Switches.size()); ++i) {
        run.Players().SetPlayerSwitch(player, story->Switches[i], choices[i] == 1);
    }
}

void InDialogueSetSpeakerExecutor(const PlayRuleRun& run, const PerkPipoToken& pipo,
                                  const DialogueSpeakerPositionToken& position, const DialogueSpeakerPoseToken& pose) {
    Story(run).SetSpeaker(pipo.PerkKey, position.Type, pose.Pose);
}

void InDialogueDismissSpeakerExecutor(const PlayRuleRun& run, const DialogueSpeakerPositionToken& position) {
    Story(run).DismissSpeaker(position.Type);
}

void InDialogueShowTextExecutor(const PlayRuleRun& run, const ConstTextToken& text) {
    // An empty text adds neither a line nor an entry in Texts.
    if (!Text(run, text).empty()) Story(run).ShowText(Text(run, text));
}

void InDialogueShowChoicesExecutor(const PlayRuleRun& run, const ConstTextToken& first, const ConstTextToken& second,
                                   const PlayerSwitchToken& answer) {
    // The switch goes on for the first text and off for the second, once the story has been
    // answered.
    Story(run).ShowChoices(Text(run, first), Text(run, second), answer.SwitchKey);
}

const RegisterActions<&OpenDialogueExecutor, &InDialogueSetSpeakerExecutor, &InDialogueDismissSpeakerExecutor,
                      &InDialogueShowTextExecutor, &InDialogueShowChoicesExecutor>
    registered;

}

}

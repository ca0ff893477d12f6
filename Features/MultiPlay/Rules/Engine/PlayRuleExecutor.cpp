/*
 * Runs the actions that follow a condition or another action, one after another and all with the
 * same context. Before each it waits for a frame in which the services still allow more work.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleExecutor.h"

#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/Localization.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Model/Rules/ExecutorErrorMessageException.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

namespace Nimb::Game {

Task<> PlayRuleExecutor::InvokeAllAsync(std::shared_ptr<const PlayRuleContext> context) {
    // An empty loop counts as well.
    while (!_scope->Services.TryDoMore()) co_await NextFrame();
    for (const auto& executor : _sequence) {
        while (!_scope->Services.TryDoMore()) co_await NextFrame();
        // Waiting for a frame or for the action before may take long enough for the rule to be
        // destroyed meanwhile.
        if (!IsAlive()) throw OperationCancelledException();
        try {
            co_await executor->InvokeAsync(context);
        } catch (const ExecutorErrorMessageException& error) {
            TellPlayers(error.ErrorText);
            // Without ForceExit only the failed action is lost and the next one runs. Other
            // exceptions are not caught and end the sequence.
            if (!error.ForceExit) continue;
            HandleForcedExit();
            throw OperationCancelledException();
        }
    }
}

void PlayRuleExecutor::TellPlayers(TextKey error) const {
    auto message = std::make_shared<CommunicationMessage>();
    message->Type = CommunicationType::SystemMessage;
    message->Message = error.ToString();
    message->Language = GetISOCode(LanguageProvider::Get(), Hyphen::With);
    _scope->Services.Tell(std::move(message));
}

}

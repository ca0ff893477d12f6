#pragma once

#include "Engine/Core/Log.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleExecutor.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleRun.h"

namespace Nimb::Game {

// The condition of a running rule. It listens from the moment at which the rule is made, and whatever it hears, no
// failure of its own keeps others from hearing it.
class PlayRuleTrigger : public PlayRuleExecutor {
public:
    // When all rules of the scene are there.
    void AtStart(std::function<void()> begin) { _begin = std::move(begin); }
    template <class... Arguments>
    void On(Event<Arguments...>& event, std::type_identity_t<std::function<void(Arguments...)>> handle) {
        Keep(event.Subscribe([this, handle = std::move(handle)](Arguments... arguments) {
            RunLogged([&] { handle(arguments...); }, this);
        }));
    }
    // From players, with the one who sent it.
    template <class Message>
    void On(MultiPlayManager::Handler<Message> handle) {
        Keep(Scope().Services.Room->template Subscribe<Message>(
            [this, handle = std::move(handle)](const Message& message, const Mid& caster) {
                RunLogged([&] { handle(message, caster); }, this);
            }));
    }
    // Until the rule ends.
    void Keep(Subscription subscription) { _listening += std::move(subscription); }

    // Starts a run, however many are on their way.
    void Fire(PlayRuleContext::Entries offered = {});
    // Each time after so long.
    Task<> FireAgainAndAgainAsync(double seconds);
    bool HasActions() const { return !_sequence.empty(); }
    // For what does not come from a run.
    PlayRuleRun Now() { return {*this, Scope().Context}; }

    // Null for the rules of a scene, and once it is gone.
    StockInstance* Thing() const { return Scope().Owner.Get(); }
    // Whether players can mean it by what they say of a thing that they touch or hit.
    bool IsThing(int sceneIndex, int instanceId) const;

    void OnStart() override;
    void OnDestroy() override;

private:
    void HandleForcedExit() override { _isForcedToExit = true; }

    std::function<void()> _begin;
    Subscriptions _listening;
    bool _isForcedToExit = false;
};

}

/*
 * Starts runs of a rule, once or at intervals, while the trigger lives, and checks whether a
 * player's message means the thing that owns the rule.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleTrigger.h"

#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

void PlayRuleTrigger::Fire(PlayRuleContext::Entries offered) {
    if (!IsAlive()) return;
    const auto& context = Scope().Context;
    // A run without offers shares the scope's context; otherwise a new one is laid over it, which
    // keeps offers out of other runs.
    InvokeAllAsync(offered.empty() ? context : std::make_shared<PlayRuleContext>(context, std::move(offered)));
}

Task<> PlayRuleTrigger::FireAgainAndAgainAsync(double seconds) {
    co_await NextFrame();
    while (IsAlive() && !_isForcedToExit) {
        Fire();
        co_await Delay(seconds);
    }
}

bool PlayRuleTrigger::IsThing(int sceneIndex, int instanceId) const {
    const StockInstance* thing = Thing();
    return thing && thing->SceneIndex() == sceneIndex && thing->PlayInstanceKey() == PlayInstanceKey(instanceId) &&
           Scope().Services.IsThere(*thing);
}

void PlayRuleTrigger::OnStart() {
    if (_begin) _begin();
}

void PlayRuleTrigger::OnDestroy() { _listening.Dispose(); }

}

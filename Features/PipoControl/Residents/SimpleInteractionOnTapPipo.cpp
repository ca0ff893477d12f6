/*
 * Answers a tap on somebody in the street with a pin borrowed from a pool, at most one for each
 * entity. The pin gets this object as its factory and comes back through ReturnPin. Pins still out
 * are returned in OnDestroy.
 */
#include "Features/PipoControl/Residents/SimpleInteractionOnTapPipo.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Modes/ModeParts.h"
#include "World/Core/RenderMaskManager.h"

namespace Nimb::Game {

bool SimpleInteractionOnTapPipo::HandleTap(const PipoTapResult& result) {
    // Far views and villagers are declined with false.
    const bool isNear = Overlaps(_renderMasks->Current().Get(), RenderMask::MostDetailed);
    if (!isNear || result.Villager) return false;
    // A second tap while his pin is out counts as handled, but adds nothing.
    if (!_activePins.ContainsKey(result.Entity)) CreatePin(result.Entity);
    return true;
}

void SimpleInteractionOnTapPipo::CreatePin(Entity pipo) {
    SceneObject& pin = _pools->SimpleInteractionPinPool.Borrow(_parent.target);
    // Recorded before Initialize, so that ReturnPin can already find it.
    _activePins.Add(pipo, pin);
    pin.SetActive(true);
    pin.GetComponent<UISimpleInteractionPin>()->Initialize(pipo, *this, _emojis);
}

void SimpleInteractionOnTapPipo::ReturnPin(UISimpleInteractionPin& pin) {
    const auto found =
        std::ranges::find_if(_activePins, [&](const auto& active) { return active.second.Get() == &pin.Owner(); });
    if (found == _activePins.end()) throw KeyNotFoundException(pin.Name());
    // Copied, because removing the entry ends the life of what found points to.
    const Entity pipo = found->first;
    _activePins.Remove(pipo);
    _pools->SimpleInteractionPinPool.Return(pin.Owner());
}

void SimpleInteractionOnTapPipo::OnDestroy() {
    for (const auto& [pipo, pin] : _activePins) {
        // A pin may have been destroyed before this, and then there is nothing to return.
        if (pin) _pools->SimpleInteractionPinPool.Return(pin);
    }
}

void SimpleInteractionOnTapPipo::Describe(ComponentRecord<SimpleInteractionOnTapPipo>& record) {
    using Self = SimpleInteractionOnTapPipo;
    record.Extends<PipoTapTriggerBehaviourBase>();
    record.Injects<&Self::_pools, &Self::_parent, &Self::_renderMasks>();
}

namespace {

const RegisterModePart<SimpleInteractionOnTapPipo> atHome(GameModeKeys::MyVillage);
const RegisterModePart<SimpleInteractionOnTapPipo> away(GameModeKeys::SomeoneVillage);

}

}

/*
 * Keeps a list of members, each with a time at which something is due and a flag drawn at random
 * in advance. When the time comes, a member who is moved gets a pin from the pool, and another one
 * draws again. While his pin is out he is passed over, until the pin reports back through
 * ReturnPin and a new wait begins.
 */
#include "Game/Previews/Bubbles/SimpleInteractionSpawnRepeatedly.h"

#include <algorithm>

#include "Engine/Core/Random.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"
#include "Game/Gains/EffectPools.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SimpleInteractionSpawnRepeatedly> registeredSimpleInteractionSpawnRepeatedly;
}

void SimpleInteractionSpawnRepeatedly::Register(Transform& pipo) { Wait(_members.emplace_back(Member{pipo})); }

void SimpleInteractionSpawnRepeatedly::Wait(Member& member) const {
    constexpr float interval = 0.3f, shortest = 0.5f, longest = 1.5f;
    // At a rate of 0.5, about half of the draws lead to a pin, after 0.5 to 1.5 seconds. The
    // others are repeated after 0.3 seconds.
    member.IsMoved = Random::Value() < _showRate;
    member.NextTime = Time::Now() + (member.IsMoved ? Random::Range(shortest, longest) : interval);
}

void SimpleInteractionSpawnRepeatedly::OnEnable() {
    // Times set before a pause may have passed meanwhile, and those members would show their pins
    // together.
    for (Member& member : _members) Wait(member);
}

void SimpleInteractionSpawnRepeatedly::OnUpdate() {
    for (Member& member : _members) {
        if (member.Pin || !member.Pipo || Time::Now() < member.NextTime) continue;
        member.IsMoved ? Show(member) : Wait(member);
    }
}

void SimpleInteractionSpawnRepeatedly::Show(Member& member) {
    SceneObject& pin = _pools->SimpleInteractionPinPool.Borrow(_parent.target);
    member.Pin = pin;
    pin.GetTransform().SetPosition(member.Pipo->Position());
    pin.SetActive(true);
    pin.GetComponent<UISimpleInteractionPin>()->Initialize(*this, {_emojiMin, _emojiMax});
}

void SimpleInteractionSpawnRepeatedly::ReturnPin(UISimpleInteractionPin& pin) {
    const auto member = std::ranges::find(_members, &pin.Owner(), [](const Member& each) { return each.Pin.Get(); });
    // The pin belongs to no member here, so there is nobody whose wait could begin.
    if (member == _members.end()) throw KeyNotFoundException(pin.Name());
    member->Pin = nullptr;
    // His old time has passed, and without a new one the next update would show a pin again.
    Wait(*member);
    _pools->SimpleInteractionPinPool.Return(pin.Owner());
}

void SimpleInteractionSpawnRepeatedly::OnDestroy() {
    for (const Member& member : _members) {
        if (member.Pin) _pools->SimpleInteractionPinPool.Return(member.Pin);
    }
}

void SimpleInteractionSpawnRepeatedly::Describe(ComponentRecord<SimpleInteractionSpawnRepeatedly>& record) {
    using Self = SimpleInteractionSpawnRepeatedly;
    record.Fields<&Self::_showRate, &Self::_emojiMin, &Self::_emojiMax>();
    record.Injects<&Self::_pools, &Self::_parent>();
}

}

#pragma once

#include "Engine/Core/Dictionary.h"
#include "Game/Previews/Bubbles/UISimpleInteractionPin.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

struct PinPoolCollection;

// People in the street show what they feel when they are tapped.
class SimpleInteractionOnTapPipo : public PipoTapTriggerBehaviourBase, public ISimpleInteractionPinFactory {
public:
    // Throws a KeyNotFoundException for a pin of somebody else.
    void ReturnPin(UISimpleInteractionPin& pin) override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SimpleInteractionOnTapPipo>& record);

protected:
    bool HandleTap(const PipoTapResult& result) override;

private:
    void CreatePin(Entity pipo);

    EmojiRange _emojis;
    const PinPoolCollection* _pools = nullptr;
    Named<Transform, "SimpleInteractionPinRoot"> _parent;
    Named<RenderMaskManager, "WorldRoaming"> _renderMasks;
    Dictionary<Entity, Handle<SceneObject>> _activePins;
};

}

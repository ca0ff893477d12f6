#pragma once

#include <vector>

#include "Game/Previews/Bubbles/UISimpleInteractionPin.h"

namespace Nimb::Game {

struct PinPoolCollection;

// People in a crowd show what they feel, now this one and now that.
class SimpleInteractionSpawnRepeatedly : public Component, public ISimpleInteractionPinFactory {
public:
    void Register(Transform& pipo);
    void ReturnPin(UISimpleInteractionPin& pin) override;

    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SimpleInteractionSpawnRepeatedly>& record);

private:
    struct Member {
        Handle<Transform> Pipo;
        Handle<SceneObject> Pin;
        // When he shows something, or thinks of it again.
        double NextTime = 0;
        bool IsMoved = false;
    };

    void Wait(Member& member) const;
    void Show(Member& member);

    // How often he shows what he thinks of, between 0 and 1.
    float _showRate = 0.5f;
    int _emojiMin = EmojiRange().Min, _emojiMax = EmojiRange().Max;
    const PinPoolCollection* _pools = nullptr;
    Named<Transform, "SimpleInteractionPinRoot"> _parent;
    std::vector<Member> _members;
};

}

#pragma once

#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Framework {
class SoundEventCatalog;
}

namespace Nimb::Game {

class UISimpleInteractionPin;

// Whoever lends pins, and takes them back when their emoji is over.
struct ISimpleInteractionPinFactory {
    virtual ~ISimpleInteractionPinFactory() = default;
    virtual void ReturnPin(UISimpleInteractionPin& pin) = 0;
};

// Both included.
struct EmojiRange {
    int Min = 0;
    int Max = 8;
};

// What somebody in the street feels, for a moment.
class UISimpleInteractionPin : public Component {
public:
    // Goes with him, and has his voice.
    void Initialize(Entity pipo, ISimpleInteractionPinFactory& factory, EmojiRange emojis);
    // Stays where it is, and is silent.
    void Initialize(ISimpleInteractionPinFactory& factory, EmojiRange emojis);

    void OnUpdate() override;
    static void Describe(ComponentRecord<UISimpleInteractionPin>& record);

private:
    void ShowEmoji(EmojiRange emojis);
    Task<> SpeakAsync(int voice);
    bool IsOver() const;
    void FollowPipo();

    Handle<Animator> _animator;
    Handle<Framework::SoundEventCatalog> _soundEventCatalog;
    Framework::SoundPlayer* _soundPlayer = nullptr;
    Named<World, "WorldRoaming"> _world;
    Entity _pipoEntity;
    ISimpleInteractionPinFactory* _factory = nullptr;
};

}

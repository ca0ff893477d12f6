#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// How the events of characters are named.
class SoundEventCatalog : public Asset {
public:
    // The voices of residents when they show what they feel.
    struct SimplePipo {
        // By the number of the emotion. Throws an ArgumentOutOfRangeException for one without a sound.
        std::string GetEventName(int index, int instanceID) const;

        static void Describe(Record<SimplePipo>& record);

        std::vector<std::string> _audioEmotionKey;
        std::string _audioPrefix = "event:/se/char/touch/type_0";
        int _audioVariantCount = 3;
    };

    void PlaySoundOneShot(SoundPlayer& soundPlayer, const EventReference& eventReference) const;
    void PlayOneShotSimplePipoEmotion(SoundPlayer& soundPlayer, int emoji, int instanceID) const;

    static void Describe(Record<SoundEventCatalog>& record);

private:
    SimplePipo _simplePipo;
};

}

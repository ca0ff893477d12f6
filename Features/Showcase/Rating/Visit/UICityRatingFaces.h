#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

class MypoPortrait;

// The player's own Pipo says by its face what each score means.
class UICityRatingFaces : public Component {
public:
    struct Mood {
        PipoFashionKey Eyebrow, Eye, Mouth;
        static void Describe(Record<Mood>& record);
    };

    void OnStart() override;
    static void Describe(ComponentRecord<UICityRatingFaces>& record);

private:
    // Both with the lowest score first.
    std::vector<Handle<MypoPortrait>> _faces;
    std::vector<Mood> _moods;
    const MypoRecord* _mypo = nullptr;
};

}

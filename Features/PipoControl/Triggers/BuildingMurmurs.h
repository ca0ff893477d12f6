#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Lets buildings be heard by what they are made of: trees by their birds, a railway by those who wait for the train.
class BuildingMurmurs : public Component {
public:
    struct Murmur {
        Base::BlockKey Block;
        // So many of them have to stand there.
        int Least = 1;
        // Stands in the middle of the building.
        Handle<SceneObject> Original;

        static void Describe(Record<Murmur>& record);
    };

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<BuildingMurmurs>& record);

private:
    void Add(const SegmentRecord& building);

    std::vector<Murmur> _murmurs;
    Named<Transform, "WorldRoaming"> _worldRoot;
    const PipoControlModeInputModel* _inputs = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    Container* _container = nullptr;
    Handle<SceneObject> _root;
};

}

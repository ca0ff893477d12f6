#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Where the box comes in that brings all others.
class SpecialBlockGachaFullBoxPreviewStage : public Component {
public:
    // In place of the one before. Throws an ArgumentException for other than one or five boxes.
    SceneObject& LoadBox(SpecialBlockMachineKey machine, const std::vector<BlockGrade>& boxes);
    static void Describe(ComponentRecord<SpecialBlockGachaFullBoxPreviewStage>& record);

private:
    Handle<Transform> _root;
    SpecialBlockGachaBoxFactory* _factory = nullptr;
};

}

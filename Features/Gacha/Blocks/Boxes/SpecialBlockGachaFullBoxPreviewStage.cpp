/*
 * Shows the big box of a machine with the single boxes of a draw inside it. LoadBox clears the
 * stage, makes the full box and then fills either its single place or its five places, one box for
 * each grade.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaFullBoxPreviewStage.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Boxes/BoxStageParts.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxCatalog.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxFactory.h"

namespace Nimb::Game {

SceneObject& SpecialBlockGachaFullBoxPreviewStage::LoadBox(SpecialBlockMachineKey machine,
                                                           const std::vector<BlockGrade>& boxes) {
    BoxStageParts::Clear(*_root);
    SceneObject& fullBox = _factory->CreateFullBox(*_root, machine);
    // The places are part of the template, so it must have this component on its top object.
    const auto& places = *fullBox.GetComponent<SpecialBlockGachaFullBox>();
    if (boxes.size() == 1) {
        _factory->Create(*places.SingleBoxRoot, machine, boxes.front());
    } else if (boxes.size() == 5) {
        // Order is kept: for the grades S, A, B, C, C the S box goes to place 0 and the A box to
        // place 1. The checked at() throws if the template has fewer than five places.
        for (std::size_t i = 0; i < boxes.size(); ++i)
            _factory->Create(*places.FiveBoxesRoots.at(i), machine, boxes[i]);
    } else {
        throw ArgumentException("1개 또는 5개의 상자만 지원합니다.");
    }
    // Comes last so that one pass covers the full box and the boxes just put into it.
    BoxStageParts::Adopt(*_root, fullBox);
    return fullBox;
}

void SpecialBlockGachaFullBoxPreviewStage::Describe(ComponentRecord<SpecialBlockGachaFullBoxPreviewStage>& record) {
    using Self = SpecialBlockGachaFullBoxPreviewStage;
    record.Fields<&Self::_root>();
    record.Injects<&Self::_factory>();
}

namespace {
const RegisterComponent<SpecialBlockGachaFullBoxPreviewStage> registeredSpecialBlockGachaFullBoxPreviewStage;
}

}

/*
 * Places ambient objects in the village when the component starts, by counting the blocks in the
 * structure of a building. What is made hangs below one root object, which is destroyed together
 * with the component.
 */
#include "Features/PipoControl/Triggers/BuildingMurmurs.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/XZ.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<BuildingMurmurs> registeredBuildingMurmurs;
}

void BuildingMurmurs::OnStart() {
    _root = SceneObject::Create("BuildingMurmurs", _worldRoot.target);
    for (const auto& building : _inputs->VillageRecord->SegmentRecordSet) {
        if (building->Structure) Add(*building);
    }
}

void BuildingMurmurs::Add(const SegmentRecord& building) {
    for (const Murmur& murmur : _murmurs) {
        // Too few blocks means nothing here: with Least at 3, two blocks are skipped, while three
        // or thirty give one object.
        if (std::ranges::count(*building.Structure, murmur.Block, &BlockNode::BlockKey) < murmur.Least) continue;
        SceneObject& made = Templates::Instantiate(*murmur.Original, &_root->GetTransform(), *_container);
        // Only the ground position is taken from the building's center; the height is set to 0.
        made.GetTransform().SetPosition(XZ(_coordTranslator->ToFloating(building.Center()).ToUnit2F()).X0Z());
    }
}

// The made objects are kept nowhere else than below this root.
void BuildingMurmurs::OnDestroy() { Destroy(_root.Get()); }

void BuildingMurmurs::Murmur::Describe(Record<Murmur>& record) {
    record.Fields<&Murmur::Block, &Murmur::Least, &Murmur::Original>();
}

void BuildingMurmurs::Describe(ComponentRecord<BuildingMurmurs>& record) {
    using Self = BuildingMurmurs;
    record.Fields<&Self::_murmurs>();
    record.Injects<&Self::_worldRoot, &Self::_inputs, &Self::_coordTranslator, &Self::_container>();
}

}

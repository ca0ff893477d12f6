#pragma once

#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Makes boxes in the colours of a machine. All that it makes shares a few materials, which go with it.
class SpecialBlockGachaBoxFactory : public Object {
public:
    SpecialBlockGachaBoxFactory(const SpecialBlockGachaMachineTable& machines,
                                const SpecialBlockGachaBoxCatalog& catalog, Container& container)
        : _machines(machines), _catalog(catalog), _container(container) {}

    // Throws a KeyNotFoundException for a machine without such a box.
    SceneObject& CreateFullBox(Transform& parent, SpecialBlockMachineKey machine);
    // Silent until somebody lets it be heard.
    SceneObject& Create(Transform& parent, SpecialBlockMachineKey machine, BlockGrade grade);

private:
    void Paint(const SceneObject& box, Texture2D* texture);

    const SpecialBlockGachaMachineTable& _machines;
    const SpecialBlockGachaBoxCatalog& _catalog;
    Container& _container;
    InstanceMaterialCollection _materials;
};

}

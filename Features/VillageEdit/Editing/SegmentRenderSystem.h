/*
 * Declares the class behind ISegmentRenderSystem, through which an edit spawns, moves and hides
 * the buildings of the scene. Spawn and Move come in two forms: one names a building by its guid
 * alone, the other is handed the record and the mannequins that go with it. The object keeps no
 * state of its own, only references to the factory, the destroyer and the data it reads.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"

namespace Nimb::Game {

class SegmentDestroySystem;
class SegmentFactory;
class SegmentSceneObject;
class SegmentSceneObjectGetter;

class SegmentRenderSystem : public Object, public ISegmentRenderSystem {
public:
    using Interfaces = Types<ISegmentRenderSystem>;

    /* Copies none of the seven, so each must outlive this object. */
    SegmentRenderSystem(SegmentFactory& factory, SegmentDestroySystem& destroyer,
                        const SegmentSceneObjectGetter& getter, const ICoordTranslator& coords,
                        const VillageRecord& village, const BuildingTable& buildings, const UserRecord& player)
        : _factory(factory),
          _destroyer(destroyer),
          _getter(getter),
          _coords(coords),
          _village(village),
          _buildings(buildings),
          _player(player) {}

    void Spawn(SegmentGuid guid, const ScenePlacement& placement) override;
    void Spawn(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
               const ScenePlacement& placement) override;
    void Move(SegmentGuid guid, const ScenePlacement& placement) override;
    void Move(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
              const ScenePlacement& placement) override;
    void SetHide(SegmentGuid guid) override;
    void UnsetHide(SegmentGuid guid) override;

private:
    SegmentSceneObject* Find(SegmentGuid guid) const;

    SegmentFactory& _factory;
    SegmentDestroySystem& _destroyer;
    /* From here on the references are const: through them the class can only read. */
    const SegmentSceneObjectGetter& _getter;
    const ICoordTranslator& _coords;
    const VillageRecord& _village;
    const BuildingTable& _buildings;
    const UserRecord& _player;
};

}

/*
 * Declares two decorators that each keep a handle to a village's particle from Decorate to
 * Undecorate. The one for the player's village is a component that gets its record, layouts and
 * flag by injection. The other is a plain object that gets its root and flag on construction, and
 * its record and layout with each Decorate.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Fwd.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

// Each village has one particle that wanders over it.
namespace Nimb::Game {

class MyVillageDecoParticleDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    static void Describe(ComponentRecord<MyVillageDecoParticleDecorator>& record);

private:
    const VillageRecord* _villageRecord = nullptr;
    Data::VillageLayoutRepo* _villageLayoutRepo = nullptr;
    VillageDecoParticleActiveFlag* _activeFlag = nullptr;
    Handle<VillageDecoParticle> _particle;
};

class SomeoneVillageDecoParticleDecorator : public Object, public IVillageScaffoldDecorator {
public:
    SomeoneVillageDecoParticleDecorator(Transform& scaffoldRoot, VillageDecoParticleActiveFlag& activeFlag)
        : _scaffoldRoot(scaffoldRoot), _activeFlag(activeFlag) {}

    void Decorate(const VillageScaffoldDecorateContext& context) override;
    void Undecorate() override;

private:
    Transform& _scaffoldRoot;
    VillageDecoParticleActiveFlag& _activeFlag;
    // Shared ownership keeps the record alive for as long as the particle wanders.
    std::shared_ptr<VillageRecord> _villageRecord;
    Handle<VillageDecoParticle> _particle;
};

}

#pragma once

#include "Base/Records/StructureModel.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

// An object that stands as the building stands in its village.
class StructureRootProvider : public Object, public IStructureRootProvider, public IDisposable {
public:
    using Interfaces = Types<IStructureRootProvider, IDisposable>;

    StructureRootProvider(const SegmentRecord& segment, const ICoordTranslator& coords);

    Transform& Get() const override { return *_root; }
    void Dispose() override;

private:
    Handle<Transform> _root;
};

// Fits the session to the plot.
class BuildModeActivity : public Object {
public:
    BuildModeActivity(const SegmentConstraint& constraint, IBuildArea& buildArea, BlockVertexCountSystem& vertexCount);

    // What all activities need that work on a building, with the structure that they begin with.
    static void InstallBindings(Container& container, const SceneObject& screen, const SegmentRecord& segment,
                                const BuildingTable& buildings, const StructureModel& structure);
};

// For all activities that begin with what stands there.
class BuildModeActivityInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<BuildModeActivityInstaller>& record);

private:
    StructureModel FindStructure() const;

    const SegmentRecord* _segmentRecord = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    StructureRepo* _structureRepo = nullptr;
};

// Takes the building that is edited out of the village for as long as it is enabled, and the scaffolds that would stand
// in the way.
class EditedBuildingHider : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<EditedBuildingHider>& record);

private:
    Container* _container = nullptr;
    const SegmentRecord* _segmentRecord = nullptr;
};

}

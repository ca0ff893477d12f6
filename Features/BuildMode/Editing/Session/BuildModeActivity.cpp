/*
 * Prepares a building session for one plot. The starting structure and the limits of the building
 * are put into the container, from which BuildModeActivity and StructureRootProvider are then
 * made: the first sets the limits on the area and the vertex count, the second places the root
 * object. BuildModeActivityInstaller picks the structure to begin with, and EditedBuildingHider
 * hides what would stand in the way.
 */
#include "Features/BuildMode/Editing/Session/BuildModeActivity.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/SegmentConstraint.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Editing/Session/BuildModeDraftKeeper.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeInstaller.h"
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/ConstructionBoxAnimator.h"
#include "World/Buildings/SegmentBehaviours.h"

namespace Nimb::Game {

StructureRootProvider::StructureRootProvider(const SegmentRecord& segment, const ICoordTranslator& coords)
    : _root(SceneObject::Create("Structure").GetTransform()) {
    // The corner depends on the rotation, as turning the root about its own origin would otherwise
    // swing the structure off its plot.
    const FChunk2 corner = coords.ToFloating(segment.AABB).GetRotatedOrigin(segment.RotationCW);
    _root->SetPosition(XZ(corner.ToUnit2F()).X0Z());
    _root->SetRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(segment.RotationCW));
}

void StructureRootProvider::Dispose() {
    if (_root) Destroy(&_root->Owner());
}

BuildModeActivity::BuildModeActivity(const SegmentConstraint& constraint, IBuildArea& buildArea,
                                     BlockVertexCountSystem& vertexCount) {
    constexpr int metresPerChunk = 12;
    vertexCount.SetConstraint(constraint);
    // Width and length come in chunks and are turned into metres, the height limit is taken as it
    // is: 2 by 3 chunks with a limit of 20 give 24, 36 and 20.
    buildArea.Set(
        {{}, {constraint.GridWidth * metresPerChunk, constraint.GridLength * metresPerChunk, constraint.HeightLimit}});
}

void BuildModeActivity::InstallBindings(Container& container, const SceneObject& screen, const SegmentRecord& segment,
                                        const BuildingTable& buildings, const StructureModel& structure) {
    const BuildingInfo& building = buildings[segment.BuildingKey];
    container.BindValue(BuildModeInputModel{structure, building.SegmentSkinKey, segment.IsRunning()});
    const UChunk2 size = building.Size();
    container.BindValue(
        SegmentConstraint{size.X.GetValue(), size.Z.GetValue(), building.HeightLimit, building.BlockVertexMax});
    container.BindValue(segment.Guid);
    // Its constructor takes the segment record and the coordinate translator, which are not bound
    // here and must be known to the container by the time it is made.
    container.BindInterfacesSingle<StructureRootProvider>();
    BuildModeInstaller::InstallBindings(container);
    BuildModeInstaller::InstallDragging(container, screen);
    // Eager, since all its work is in the constructor and nothing here asks for it.
    container.BindSingle<BuildModeActivity>().Eager();
}

void BuildModeActivityInstaller::InstallBindings(Container& container) {
    BuildModeActivity::InstallBindings(container, Owner(), *_segmentRecord, *_buildingTable, FindStructure());
    // Bound here and not in the shared method above, so an activity that calls that method by
    // itself gets no draft keeper from it.
    container.BindInterfacesSingle<BuildModeDraftKeeper>();
}

// An attraction begins as an empty plot, other buildings as all of their kind.
StructureModel BuildModeActivityInstaller::FindStructure() const {
    // A structure of the segment's own goes first, also for an attraction.
    if (_segmentRecord->Structure) return *_segmentRecord->Structure;
    if (SegmentRecordUtils::IsAttraction(*_segmentRecord)) return {};
    const auto& buildingTemplate = (*_buildingTable)[_segmentRecord->BuildingLevelKey()].BuildingTemplate;
    return buildingTemplate ? _structureRepo->LoadBuildingTemplate(*buildingTemplate) : StructureModel();
}

void BuildModeActivityInstaller::Describe(ComponentRecord<BuildModeActivityInstaller>& record) {
    using Self = BuildModeActivityInstaller;
    record.Injects<&Self::_segmentRecord, &Self::_buildingTable, &Self::_structureRepo>();
}

void EditedBuildingHider::OnStart() {
    // Both are put on this object and so depend on it. Only the first is told which segment it is
    // about.
    SegmentHideBehaviour::Instantiate(Owner(), *_container, _segmentRecord->Guid);
    InstantiateComponent2<ConstructionBoxHideBehaviour>(*_container, Owner());
}

void EditedBuildingHider::Describe(ComponentRecord<EditedBuildingHider>& record) {
    using Self = EditedBuildingHider;
    record.Injects<&Self::_container, &Self::_segmentRecord>();
}

namespace {
const RegisterComponent<BuildModeActivityInstaller> registeredBuildModeActivityInstaller;
const RegisterComponent<EditedBuildingHider> registeredEditedBuildingHider;
}

}

/*
 * Shows a single block in the mesh view. Loading empties the view, asks the template loader for a
 * mesh, and places it with a matrix that shrinks it to the reference size. Ordinary blocks then
 * turn as the base class does, while wall parts are tilted, centred and moved up and down.
 */
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"

#include <cmath>

#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"

namespace Nimb::Framework {

void UIContentsLoaderBlockMesh::LoadContents(BlockKey key) { LoadContents((*_blockDetailTable)[key]); }

void UIContentsLoaderBlockMesh::LoadContents(const BlockDetailInfo& info) {
    UIMeshRender& view = *_meshRenderer;
    view.ClearMeshAndMaterials();
    const auto model = _blockTemplateLoader->TryLoadSimple(info.Key);
    // The view is already empty here, but angle, offset and kind are still those of the block
    // before.
    if (!model) return;
    // Set before MatrixFor, which reads it.
    _isWallDeco = info.IsWallPart;
    ResetRotate();
    view.PositionOffset = _isWallDeco ? -view.Position : Vector3::Zero;
    view.IsWallDeco = _isWallDeco;
    view.AddMeshAndMaterial(*model->Mesh, *model->Material, MatrixFor(model->Mesh->Bounds.Size()));
}

Matrix4x4 UIContentsLoaderBlockMesh::MatrixFor(Vector3 size) const {
    const float scale = ReferenceScale(size, _referenceSize, _referenceHeight);
    const Matrix4x4 scaled = Matrix4x4::Scale(Vector3::One * scale);
    if (!_isWallDeco) return scaled;
    const Vector3 toMiddle{0, -size.y * scale * 0.5f, 0};
    // The rightmost matrix works first: shrink, shift down by half the shrunken height, then tilt.
    // With a height of 1 and a scale of 1, the shift of -0.5 in y becomes -0.5 in z after the tilt
    // of 90 degrees.
    return Matrix4x4::TRS(Vector3::Zero, Quaternion::Euler(_wallRot), Vector3::One) * Matrix4x4::Translate(toMiddle) *
           scaled;
}

void UIContentsLoaderBlockMesh::OnUpdate() {
    if (!_isWallDeco) return Turntable::OnUpdate();
    if (!_useRotation) return;
    const auto swing = static_cast<float>(std::sin(Time::Now() * _wallFrequency));
    // Worked out anew from the clock, so no error adds up. Taking off the view's position keeps
    // the swing around the centre, as in LoadContents.
    _meshRenderer->PositionOffset = Vector3::Up * (_wallAmplitude * swing) - _meshRenderer->Position;
}

void UIContentsLoaderBlockMesh::Describe(ComponentRecord<UIContentsLoaderBlockMesh>& record) {
    using Self = UIContentsLoaderBlockMesh;
    record.Extends<Turntable>();
    record.Fields<&Self::_wallRot, &Self::_wallFrequency, &Self::_wallAmplitude>();
    record.Injects<&Self::_blockDetailTable, &Self::_blockTemplateLoader>();
}

namespace {

Component& MakeBlockPreview(const PartPlan& plan) {
    return AddMeshView(plan.Name, plan.Parent).Owner().AddComponent<UIContentsLoaderBlockMesh>();
}

const RegisterComponent<UIContentsLoaderBlockMesh> registeredUIContentsLoaderBlockMesh;
const RegisterPartLook<UIContentsLoaderBlockMesh> lookOfUIContentsLoaderBlockMesh({PartPlace::Picture,
                                                                                   &MakeBlockPreview});

}

}

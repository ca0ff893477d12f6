/*
 * Shows a dressed and posed Pipo in place of a mannequin block. Show hides the block, gives its
 * entry in _figures a new call number and starts ShowAsync, which loads the assets and then
 * creates or redresses the body. LateTick lets the bodies follow their blocks and outlines the
 * selected one. As loading takes time, an entry can exist without a body, and the call number
 * tells whether a finished load is still wanted.
 */
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinFigures.h"

#include <algorithm>

#include "Base/Collections/Shuffle.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Editing/Effects/TransparentBlockOutlineApplier.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPoseProvider.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

PipoMannequinFigures::PipoMannequinFigures(EntityManager& entities, const BlockPropertyGetter& getter,
                                           const IStructureRootProvider& root,
                                           const PipoAppearanceServiceCollection& appearances,
                                           const PerkPipoFashionTable& fashions, const IPipoPoseProvider& poses,
                                           const CollisionStateSystem& collisions)
    : _entities(entities),
      _getter(getter),
      _root(root),
      _appearances(appearances),
      _fashions(fashions),
      _poses(poses),
      _collisions(collisions) {}

// Without a Pipo the figure goes and the block is seen again. The component is checked before it
// is added or removed, since Show can be called repeatedly for the same mannequin.
void PipoMannequinFigures::Show(Entity mannequin, std::optional<PerkKey> pipo, std::optional<int> pose) {
    if (!pipo) {
        Remove(mannequin);
        if (_entities.HasComponent<HiddenBlockComponent>(mannequin)) {
            _entities.RemoveComponent<HiddenBlockComponent>(mannequin);
        }
        return;
    }
    if (!_entities.HasComponent<HiddenBlockComponent>(mannequin)) {
        _entities.AddComponent<HiddenBlockComponent>(mannequin);
    }
    // Creates the entry if there is none, and otherwise keeps the old body, which stays in view
    // until the new looks have loaded.
    _figures[mannequin].Call = ++_lastCall;
    ShowAsync(mannequin, *pipo, pose, _lastCall);
}

void PipoMannequinFigures::Remove(Entity mannequin) {
    // Taking out the entry also cancels a running load, which then finds nothing under this
    // mannequin. The body is still null if the first load has not finished.
    const auto figure = _figures.extract(mannequin);
    if (figure && figure.mapped().Body) Destroy(figure.mapped().Body.Get());
}

Task<> PipoMannequinFigures::ShowAsync(Entity mannequin, PerkKey pipo, std::optional<int> pose, int call) {
    const PipoAppearanceAsset looks =
        co_await _appearances.LoadAsync(_fashions[pipo].GetAppearance(), PipoQuality::High);
    const Handle<SceneObject> original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>("PipoBase_PipoPlacementMode");
    // Looked up only after both loads, because the map can change while they are awaited.
    const auto figure = _figures.find(mannequin);
    // If calls 1 and 2 are for the same mannequin and load 1 ends last, it finds Call at 2 and
    // gives up. The counter is shared and only rises, so a load from before a Remove does not
    // match an entry made after it.
    if (figure == _figures.end() || figure->second.Call != call) co_return;
    const bool isNew = !figure->second.Body;
    Dress(figure->second, looks, *original);
    // A new body is put straight at its block with a part of 1; an old one glides on from where it
    // is.
    if (isNew) Follow(mannequin, figure->second.Body->GetTransform(), 1);
    TakePose(*figure->second.Body->GetComponent<PipoBaseSkeleton>(), pipo, pose);
}

void PipoMannequinFigures::Dress(Figure& figure, const PipoAppearanceAsset& looks, const SceneObject& original) const {
    // A body is made once for each entry, as a child of the structure root, and reused for later
    // looks.
    if (!figure.Body) figure.Body = Templates::Instantiate(original, &_root.Get());
    auto& skeleton = *figure.Body->GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    // Clears the former looks of a reused body before the new ones are applied.
    skeleton.ResetAppearance();
    skeleton.ApplyAppearance(looks);
    // Runs after the change of looks, so that an existing outline is gathered from the new ones.
    if (auto* line = figure.Body->GetComponent<SSOutlineFeed>()) line->Collect();
}

void PipoMannequinFigures::TakePose(PipoBaseSkeleton& skeleton, PerkKey pipo, std::optional<int> pose) const {
    const std::vector<PoseInfo>& poses = _poses.Get(pipo);
    // No chosen pose, or a Pipo without poses, plays the state "Empty".
    if (!pose || poses.empty()) return skeleton.Animator->Play("Empty", 0);
    // A negative pose asks for a random one. Otherwise it is an index from 0, and one past the end
    // makes at() throw.
    const int index = *pose < 0 ? RandomIndex(poses) : *pose;
    skeleton.Animator->Play(poses.at(static_cast<std::size_t>(index)).Animation, 0);
}

void PipoMannequinFigures::Follow(Entity mannequin, Transform& body, float part) const {
    Vector3 position;
    Quaternion rotation;
    _getter.GetBlockTransform(mannequin).GetPositionAndRotation(ToGeometry(_getter.GetBlockGeometry(mannequin)),
                                                                position, rotation);
    // The body and the block share the structure root as parent, so local values can be mixed
    // directly. A part of 0 keeps the body where it is, and 1 puts it at the block.
    body.SetLocalPosition(Lerp(body.LocalPosition(), position, part));
    body.SetLocalRotation(Slerp(body.LocalRotation(), rotation, part));
}

void PipoMannequinFigures::OutlineIfSelected(Entity mannequin, SceneObject& body) const {
    const bool isSelected = _getter.IsSelected(mannequin);
    auto* line = body.GetComponent<SSOutlineFeed>();
    // The outline is added at the first selection and from then on switched on and off, so a
    // figure that is never selected gets none from here.
    if (!line && isSelected) line = &SSOutlineFeed::AddComponent(body, OutlineCollecting::Now);
    if (!line) return;
    line->SetEnabled(isSelected);
    // Set every frame, so the color follows the collision state while the block is moved.
    line->Color = SelectionColor(_collisions);
}

void PipoMannequinFigures::LateTick() {
    // Blocks jump from place to place, which the eye cannot follow.
    constexpr float glideDuration = 0.04f;
    // A frame of 0.01 seconds covers 0.01 / 0.04 = a quarter of the remaining way, and one of 0.04
    // or longer the whole of it. The limit of 1 keeps a slow frame from overshooting, and unscaled
    // time keeps the glide independent of the time scale.
    const float part = std::min(Time::UnscaledDelta() / glideDuration, 1.0f);
    for (const auto& [mannequin, figure] : _figures) {
        // Still loading, so there is nothing to move yet.
        if (!figure.Body) continue;
        Follow(mannequin, figure.Body->GetTransform(), part);
        OutlineIfSelected(mannequin, *figure.Body);
    }
}

}

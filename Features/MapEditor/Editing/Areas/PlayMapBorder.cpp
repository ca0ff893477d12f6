/*
 * Clamps places to the map's land and keeps one highlight object laid over the play area. The
 * highlight polls: each update compares the map's area with the one last shown and places the
 * object anew only when they differ. PlayMapBorder carries the IsHidden flag that the highlight
 * reads, so whoever sets it need not know the highlight.
 */
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Props/RectBoundCameraPlayMapBoundaryProvider.h"

namespace Nimb::Game {

Vector3 PlayMapBorder::KeepInside(Vector3 place) const {
    // The rectangle lies flat, so its y is the world's z.
    const Rect area = _boundary.GetChunkRect().ToUnit();
    return {std::clamp(place.x, area.Min().x, area.Max().x), std::max(place.y, 0.0f),
            std::clamp(place.z, area.Min().y, area.Max().y)};
}

void PlayMapAreaHighlightBehaviour::OnUpdate() {
    if (_playMap->Rect.ToUnit() != _shown) Place();
    if (_highlight) _highlight->SetActive(!_border->IsHidden);
}

void PlayMapAreaHighlightBehaviour::Place() {
    _shown = _playMap->Rect.ToUnit();
    // Made at the first placing and only moved and scaled afterwards. Until then the handle is
    // empty, which is why OnEnable and OnDisable test it.
    if (!_highlight) _highlight = Templates::Instantiate(*_asset->PlayAreaTemplate, &_root->Root());
    Transform& transform = _highlight->GetTransform();
    transform.SetLocalPosition({_shown.Center().x, 0, _shown.Center().y});
    transform.SetLocalScale({_shown.width, 1, _shown.height});
}

void PlayMapAreaHighlightBehaviour::OnEnable() {
    // The next OnUpdate turns it off again while the border is hidden.
    if (_highlight) _highlight->SetActive(true);
}
void PlayMapAreaHighlightBehaviour::OnDisable() {
    if (_highlight) _highlight->SetActive(false);
}
void PlayMapAreaHighlightBehaviour::OnDestroy() { Destroy(_highlight.Get()); }

void PlayMapAreaHighlightBehaviour::Describe(ComponentRecord<PlayMapAreaHighlightBehaviour>& record) {
    using Self = PlayMapAreaHighlightBehaviour;
    record.Injects<&Self::_asset, &Self::_playMap, &Self::_root, &Self::_border>();
}

namespace {
const RegisterComponent<PlayMapAreaHighlightBehaviour> registeredPlayMapAreaHighlightBehaviour;
}

}

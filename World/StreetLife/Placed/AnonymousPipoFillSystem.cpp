/*
 * Turns places for an unnamed Pipo into places with a certain one, taken from a repository by cell
 * and building. An update first resets the entries of destroyed places, then chooses for the
 * places still open, then changes the entities and last tells the listeners. The note left on a
 * filled place records its cell and building for the later reset.
 */
#include "World/StreetLife/Placed/AnonymousPipoFillSystem.h"

#include "World/Core/Components/Places.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"

namespace Nimb::Game {

void AnonymousPipoFillSystem::OnCreate() {
    _anonymous = Query(With<const SegmentGuidComponent, const AnonymousPipoComponent, const CellCoordShared>());
    // The note outlives its entity, so a note without a placed Pipo marks a place that was
    // destroyed.
    _destroyed = Query(With<const FilledAnonymousSystemComponent>().Without<PlacedPipoComponent>());
}

void AnonymousPipoFillSystem::OnUpdate() {
    ForgetDestroyed();
    // Chosen in full before the first change, since adding components moves entities between the
    // chunks being read.
    const std::vector<Filling> fillings = ChoosePipos();
    for (const Filling& filling : fillings) Fill(filling);
    // Only now, since listeners may create and destroy others.
    for (const Filling& filling : fillings) _events.OnFillPipoInShop(filling.Pipo.Appearance);
}

void AnonymousPipoFillSystem::ForgetDestroyed() {
    _destroyed.ForEach(
        [&](const FilledAnonymousSystemComponent& note) { _repo.Reset(note.CellCoord, note.SegmentGuid); });
    Entities().RemoveComponent<FilledAnonymousSystemComponent>(_destroyed);
}

std::vector<AnonymousPipoFillSystem::Filling> AnonymousPipoFillSystem::ChoosePipos() {
    std::vector<Filling> fillings;
    for (Chunk* chunk : _anonymous.Chunks()) {
        const FCell2 cell = Entities().GetShared<CellCoordShared>(chunk->SharedIndex<CellCoordShared>()).Coord;
        if (!_repo.Contains(cell)) continue;
        for (int i = 0; i < chunk->Count(); ++i) {
            const auto index = static_cast<std::size_t>(i);
            const SegmentGuid building = chunk->Read<SegmentGuidComponent>()[index].Value;
            const AnonymousPipoComponent& place = chunk->Read<AnonymousPipoComponent>()[index];
            // When nobody is left, the default key is used, and Fill makes the place invisible. It
            // still counts as filled and is not asked about again.
            const PerkKey pipo = _repo.TryPop(cell, building).value_or(PerkKey());
            fillings.push_back({chunk->Entities()[index],
                                {pipo, place.Placement, place.Pose, PlacedPipoPoseType::Shop},
                                {cell, building}});
        }
    }
    return fillings;
}

void AnonymousPipoFillSystem::Fill(const Filling& filling) {
    if (filling.Pipo.Appearance == PerkKey()) Entities().AddComponent<InvisiblePlacedPipoComponent>(filling.Place);
    Entities().RemoveComponent<AnonymousPipoComponent>(filling.Place);
    Entities().AddComponent(filling.Place, filling.Pipo);
    Entities().AddComponent(filling.Place, filling.Note);
}

}

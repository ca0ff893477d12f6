#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"

namespace Nimb::Game {

struct BlockComponent;

// The mannequins of the attraction, in the order in which they came. It follows the structure. Those that the building
// itself is made of are none of them.
class PipoPlacementRepo : public Object {
public:
    PipoPlacementRepo(BuildModeModel& model, const BlockRichTable& blocks, const BlockPropertyGetter& getter,
                      IBuildModeBlockInventory& inventory, IPipoMannequinFigures& figures)
        : _model(model), _blocks(blocks), _getter(getter), _inventory(inventory), _figures(figures) {}

    // After each change.
    Event<> OnChanged;

    // Puts those that were saved onto the building, which stands already.
    void Initialize(std::vector<PipoMannequinState> saved);

    auto begin() const { return _states.begin(); }
    auto end() const { return _states.end(); }
    int Count() const { return static_cast<int>(_states.size()); }
    const PipoPlacementState& operator[](int index) const { return _states.at(static_cast<std::size_t>(index)); }
    // Throws a std::out_of_range when there is none.
    const PipoPlacementState& operator[](EditedBlockId id) const { return (*this)[IndexOf(id)]; }
    // -1 when there is none.
    int IndexOf(EditedBlockId id) const;
    // Null when he stands nowhere here.
    const PipoPlacementState* TryGet(PerkKey pipo) const;

    // Without a Pipo the mannequin is empty, and without a pose he takes none yet.
    void SetPipoAppearance(EditedBlockId id, std::optional<PerkKey> pipo, std::optional<int> pose);
    // All of them go back into the player's bag.
    void Clear();

    // Whether all is as it was saved, in whatever order.
    bool IsUnchanged() const;
    std::vector<PipoMannequinState> GetMannequinStates() const;

private:
    void HandleAdded(const BlockComponent& block);
    void HandleRemoved(const BlockComponent& block, Entity entity);
    PipoMannequinState Save(const PipoPlacementState& state) const;

    BuildModeModel& _model;
    const BlockRichTable& _blocks;
    const BlockPropertyGetter& _getter;
    IBuildModeBlockInventory& _inventory;
    IPipoMannequinFigures& _figures;
    std::vector<PipoMannequinState> _saved;
    std::vector<PipoPlacementState> _states;
    Subscriptions _subscriptions;
};

}

#pragma once

#include <cstdint>

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/Amounts.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Data {
class BlockPieceSettings;
}

namespace Nimb::Game {

// Counts what a building brings by the block pieces that it is worth. Each gain floats up beside the count.
class ConstructRewardGainPresenter : public Component {
public:
    // At once.
    void LoadContents(BlockPiece blockPiece) { SetAmount(Exchange(blockPiece)); }
    void UpdateTotalAmount(BlockPiece blockPiece);
    virtual void ClearEffects();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ConstructRewardGainPresenter>& record);

protected:
    void SetAmount(std::int64_t amount);
    virtual std::int64_t Exchange(BlockPiece blockPiece) const = 0;
    virtual void Show(std::int64_t amount) = 0;
    virtual void ShowGain(std::int64_t gain);

    Handle<Transform> _parentEffectRoot;
    int _vfxMaxCount = 5;
    const Data::BlockPieceSettings* _blockPieceSettings = nullptr;

private:
    UIText& CreateText(Transform* parent);

    Handle<UIText> _originalGainTextEffect;
    std::optional<SceneObjectPool<UIText>> _effectTextPool;
    std::int64_t _totalGainAmount = 0;
    // Runs after the total.
    std::int64_t _displayAmount = 0;
    Tween _counting;
};

}

#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// How many players like a blueprint. It follows the player's own like.
class UIBlueprintInteractionCountPresenter : public Component {
public:
    void LoadContents(BlueprintGuid blueprintGuid, int likeCount);
    // Without a blueprint to follow.
    void ForceSet(int likeCount) { LoadContents({}, likeCount); }

    void OnDestroy() override { _likes.Dispose(); }
    static void Describe(ComponentRecord<UIBlueprintInteractionCountPresenter>& record);

private:
    void Construct(Model::TransactionNotifier& notifier);
    void Show(int likeCount);

    Handle<UIText> _likeCountText;
    bool _formatWithSIUnit = false;
    bool _enableAutoRefresh = true;
    BlueprintGuid _blueprintGuid;
    int _likeCount = 0;
    Subscription _likes;
};

// How many likes and buyers a player has found in all.
class UIUserInteractionTotalCountPresenter : public Component {
public:
    // As the server knows them.
    void LoadContents(Mid mid);
    void LoadContents(int likeCount, int blueprintBuyCount);
    static void Describe(ComponentRecord<UIUserInteractionTotalCountPresenter>& record);

private:
    Task<> LoadAsync(Mid mid);
    void ShowLoading(bool isLoading);

    Handle<UIText> _likeCountText, _blueprintBuyCountText;
    Handle<SceneObject> _contentsRoot;
    // May be missing.
    Handle<SceneObject> _loadingIndicator;
    bool _formatWithSIUnit = false;
    Network::IUserInteractionApi* _userInteractionApi = nullptr;
    // Only the latest answer counts.
    int _requestCount = 0;
};

}

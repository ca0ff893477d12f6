/*
 * Fills a scroll list with one cell for each display reward of a package. Every load empties the
 * list and builds it anew, with a prefab for perks and copies of a template for the rest.
 */
#include "Features/Shop/CashShop/Details/UICashShopDetailRewardPresenter.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopDetailRewardPresenter> registeredUICashShopDetailRewardPresenter;
}

void UICashShopDetailRewardPresenter::LoadContents(const RewardGroup& rewardGroup) {
    Transform& content = *_listView->Content;
    // Runs from the last child to the first, so the indexes left to visit stay right even if a
    // child leaves at once: three children are visited as 2, 1, 0. The template must not be among
    // them, since it is copied afterwards.
    for (int i = content.ChildCount(); i-- > 0;) Destroy(&content.GetChild(i).Owner());
    for (const RewardPair& reward : rewardGroup.ConvertToDisplayRewardPairs()) Add(reward);
}

void UICashShopDetailRewardPresenter::Add(const RewardPair& reward) {
    Transform* content = _listView->Content.Get();
    // Perks get their cell from the asset catalog, and their amount is not passed on.
    if (const auto pipo = reward.Key.TryCast<PerkKey>()) {
        const auto& original = *AssetCatalog::Instance().Load<SceneObject>("UIPipoCell");
        Templates::Instantiate(original, content, *_diContainer)
            .GetComponent<UIPipoCellPresenter>()
            ->LoadContents(*pipo);
    } else {
        auto& cell = Templates::Instantiate(*_cellTemplate, content, *_diContainer);
        // Makes the copy visible even where the template itself is switched off.
        cell.Owner().SetActive(true);
        cell.LoadContents(reward.Key, reward.Amount);
        // Players have normal blocks without end.
        if (reward.Amount == 1) cell.HideAmount();
    }
}

void UICashShopDetailRewardPresenter::Describe(ComponentRecord<UICashShopDetailRewardPresenter>& record) {
    using Self = UICashShopDetailRewardPresenter;
    record.Fields<&Self::_listView, &Self::_cellTemplate>();
    record.Injects<&Self::_diContainer>();
}

}

#pragma once
// The screen on which one bowl is poured into another. It stages both, sets how full they look, and ends by itself when
// the source has given its share. Screens for special destinations derive from it.

#include "cooking/transfer/BowlTransferController.h"
#include "cooking/transfer/BowlTransferRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

class BowlTransferSceneSetup;

class BowlTransferStepView : public RecipeStepView<BowlTransferRecipeStep> {
public:
    static void Describe(Engine::Class<BowlTransferStepView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void LoadStep() override;
    // Finds the controller of the source or of the destination, whichever this component is.
    virtual void RetrieveBowl(std::string_view componentID);
    void SetInitialRatios();
    void OnStepStarted() override;

    virtual void HandleBowlTransferEvent(BowlTransferController::eBowlObjectEvent event);
    // The destination looks fuller as the source empties.
    virtual void UpdateBowlTo_FullRatio();
    // Once in a visit.
    virtual void OnTransferOver();
    // From the destination into the source.
    virtual void CopyBowlContent();

    void StartClosingSequence() override;
    void Reset() override;
    void OnDestroyed() override;

    BowlTransferSceneSetup* CustomSceneSetup() const;

    Engine::Ref<BowlTransferController> m_BowlFrom, m_BowlTo;
    // A subclass that stages one of them itself says so before the step loads.
    bool m_RegisterBowlToAsRecipeItem = true, m_RegisterBowlFromAsRecipeItem = true;

private:
    void StageBowls();
    void OfferPouring(bool isOffered);
    void OnProgress();

    Engine::Ref<UIButton> m_TransferButton; // where there is one, it takes the place of dragging
    float m_BowlTo_FullRatioBeforeFill = 0.0f, m_BowlTo_FullRatioAfterFill = 0.0f;
    bool m_IsTransferOver = false;
};

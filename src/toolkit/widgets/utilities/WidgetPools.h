#pragma once
// Pictures and texts that wait until a long text needs them; they fill up by and by. Owned by their scene objects.

#include "core/loading/SceneObjectPool.h"
#include "engine/canvas/TextGraphic.h"

class WidgetPool : public SceneObjectPool {
public:
    static void Describe(Engine::Class<WidgetPool>& type);

    // One of them, as the parent's last child. Also from a pool that has never been switched on.
    Engine::SceneObject& Take(Engine::SceneObject& parent);

protected:
    explicit WidgetPool(const char* instanceName) : m_InstanceName(instanceName) {}
    void OnCreated() override;
    virtual Engine::Graphic& AddWidget(Engine::SceneObject& instance) = 0;

private:
    void OnInstanceCreated(Instance instance);

    bool m_RaycastTarget = false;
    float m_FillInterval = 0.1f;
    int m_FillCount = 0;
    std::string m_InstanceName;
    bool m_IsSetUp = false;
};

class ZUIImagePool : public WidgetPool {
public:
    static void Describe(Engine::Class<ZUIImagePool>& type);
    ZUIImagePool() : WidgetPool("Image") {}

protected:
    Engine::Graphic& AddWidget(Engine::SceneObject& instance) override;

private:
    bool m_PreserveAspect = true;
};

class ZUITextPool : public WidgetPool {
public:
    static void Describe(Engine::Class<ZUITextPool>& type);
    ZUITextPool() : WidgetPool("Text") {}

    const Engine::FontData& FontData() const { return m_FontData; }
    // For those that are made from now on.
    void SetFontData(const Engine::FontData& fontData) { m_FontData = fontData; }

protected:
    Engine::Graphic& AddWidget(Engine::SceneObject& instance) override;

private:
    Engine::FontData m_FontData;
    Engine::Color m_Color;
};

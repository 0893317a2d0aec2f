#pragma once
// Pictures of a played run side by side: one row for each step, with its beginning, its middle and its end (--sheet).
// Owned by the frame loop.

#include "engine/base/FrameSystem.h"
#include "engine/graphics/device/Image.h"

namespace Engine {

class ContactSheet final : public FrameSystem {
public:
    // As many pages as it takes: "Dish.png" gives Dish-1.png, Dish-2.png … False if one can't be written.
    bool Save(const std::string& file);

    void BeginFrame() override;
    void EndFrame() override;

private:
    enum class Moment { None, Beginning, Middle, End };
    struct Row {
        std::string step, caption;
        Image beginning, end;
        std::vector<Image> middles; // nobody knows how long it will last: ever fewer are taken
        double start = 0.0, nextMiddle = 0.0, gap = 0.25;
        bool hasWork = false; // its middles show a finger at work
    };

    Moment ChooseMoment(const std::string& step);
    static void KeepMiddle(Row& row, Image picture);

    std::vector<Row> m_Rows;
    std::string m_LastStep;
    Moment m_Moment = Moment::None;
};

} // namespace Engine

/*
 * Lays sprites out in a grid of labelled cells and saves it as numbered PNG pages.
 * WriteContactSheets forms the rows, by chain for the atlas "InGame" and by atlas for the others;
 * WriteSheets cuts them into pages, which WriteSheet draws cell by cell. The rows hold pointers
 * into the caller's vector, so it must stay unchanged until the last page is written.
 */
#include "contact_sheet.h"

#include <algorithm>
#include <cctype>
#include <map>

namespace art {

namespace {

// The label has a strip of its own below the square cell, so a row is 146 pixels high and a full
// page measures 1940 by 1772.
constexpr int kCell = 128;
constexpr int kLabel = 18;
constexpr int kMargin = 10;
constexpr int kColumns = 15;
constexpr int kRowsPerPage = 12;
constexpr const char* kItemAtlas = "InGame";

using Row = std::vector<const DrawnSprite*>;

// "GardenTool_04" belongs to the chain "GardenTool"; a name without a level stands alone.
std::string ChainOf(const std::string& name) {
    // For "GardenTool_04" the cut is 10, where the underscore stands. A name such as "_04" has
    // nothing before its cut and stays whole.
    const size_t cut = name.size() < 3 ? 0 : name.size() - 3;
    const bool hasLevel =
        cut > 0 && name[cut] == '_' && std::isdigit(static_cast<unsigned char>(name[cut + 1]));
    return hasLevel ? name.substr(0, cut) : name;
}

void DrawLabel(cairo_t* canvas, const std::string& text, double x, double y) {
    cairo_select_font_face(canvas, "Noto Sans", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(canvas, 11);
    cairo_text_extents_t extents;
    cairo_text_extents(canvas, text.c_str(), &extents);
    // The width measured at size 11 sets the final size: a name 244 pixels wide is drawn at 5.5 to
    // fit into 122, and short names stay at 11.
    cairo_set_font_size(canvas, std::min(11.0, 11 * (kCell - 6) / extents.x_advance));
    cairo_set_source_rgb(canvas, 0.25, 0.18, 0.12);
    cairo_move_to(canvas, x, y);
    cairo_show_text(canvas, text.c_str());
}

void DrawCell(cairo_t* canvas, const DrawnSprite& sprite, double x, double y) {
    cairo_set_source_rgb(canvas, 0.91, 0.85, 0.72);
    cairo_rectangle(canvas, x + 2, y + 2, kCell - 4, kCell - 4);
    cairo_fill(canvas);
    const int width = sprite.picture.Width();
    const int height = sprite.picture.Height();
    // Large sprites shrink to 120 pixels and small ones keep their size. One of 240 by 120 is
    // halved and drawn 4 pixels from the left and 34 from the top of its cell.
    const double scale = std::min(1.0, (kCell - 8.0) / std::max(width, height));
    cairo_save(canvas);
    cairo_translate(canvas, x + (kCell - width * scale) / 2, y + (kCell - height * scale) / 2);
    cairo_scale(canvas, scale, scale);
    cairo_set_source_surface(canvas, sprite.picture.Surface(), 0, 0);
    cairo_paint(canvas);
    // Takes back the shift and scale, which would otherwise distort the label and the cells that
    // follow.
    cairo_restore(canvas);
    DrawLabel(canvas, sprite.name, x + 3, y + kCell + 12);
}

void WriteSheet(const std::vector<Row>& rows, size_t first, const std::string& path) {
    // The caller must keep first below the number of rows, or the unsigned subtraction wraps
    // around. The last page is only as high as its rows need.
    const size_t count = std::min<size_t>(kRowsPerPage, rows.size() - first);
    Picture sheet(kColumns * kCell + 2 * kMargin, static_cast<int>(count) * (kCell + kLabel) + 2 * kMargin);
    cairo_t* canvas = cairo_create(sheet.Surface());
    cairo_set_source_rgb(canvas, 0.97, 0.94, 0.86);
    cairo_paint(canvas);
    for (size_t row = 0; row < count; ++row) {
        for (size_t column = 0; column < rows[first + row].size(); ++column) {
            DrawCell(canvas, *rows[first + row][column], kMargin + static_cast<double>(column) * kCell,
                     kMargin + static_cast<double>(row) * (kCell + kLabel));
        }
    }
    cairo_destroy(canvas);
    SavePng(sheet, path);
}

void WriteSheets(const std::vector<Row>& rows, const std::string& path) {
    // 30 rows give pages 0, 1 and 2 with 12, 12 and 6 rows; no rows give no file.
    for (size_t first = 0; first < rows.size(); first += kRowsPerPage) {
        WriteSheet(rows, first, path + "_" + std::to_string(first / kRowsPerPage) + ".png");
    }
}

}  // namespace

void WriteContactSheets(const std::vector<DrawnSprite>& sprites, const std::string& folder) {
    // The map orders the chains by name, but within a chain the sprites keep the order passed in,
    // so they must arrive sorted by level.
    std::map<std::string, Row> chains;
    std::map<std::string, std::vector<Row>> others;
    for (const DrawnSprite& sprite : sprites) {
        if (sprite.recipe->atlas == kItemAtlas) {
            chains[ChainOf(sprite.name)].push_back(&sprite);
            continue;
        }
        std::vector<Row>& rows = others[sprite.recipe->atlas];
        if (rows.empty() || rows.back().size() == kColumns) {
            rows.emplace_back();
        }
        rows.back().push_back(&sprite);
    }
    std::vector<Row> rows;
    // A chain joins the row before it only while the sum stays below 15: 5 and 9 share a row, 5
    // and 10 do not.
    for (auto& [chain, row] : chains) {
        // Short chains share a row; a long one never breaks over the edge.
        if (!rows.empty() && rows.back().size() + row.size() < kColumns) {
            rows.back().insert(rows.back().end(), row.begin(), row.end());
        } else {
            rows.push_back(row);
        }
    }
    WriteSheets(rows, folder + "/chains");
    for (const auto& [atlas, atlasRows] : others) {
        WriteSheets(atlasRows, folder + "/panels_" + atlas);
    }
}

}  // namespace art
